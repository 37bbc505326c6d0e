using System.Diagnostics;
using System.Text.Json;
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class SavedPeopleTests
{
    /// <summary>People of every kind, with wounds, states, things and used-up pools, come back as they were.</summary>
    [Fact]
    public void PeopleComeBackAsTheyWere()
    {
        const int count = 3000;
        using var game = new WholeGame();
        WholeGame.Begin();
        string[] kinds = [.. People.GetAllChrInfoMap().Keys];
        for (int i = 0; i < count; i++)
        {
            var person = People.GenerateCharacter(kinds[i % kinds.Length])!;
            if (i % 3 == 0)
                person.AddInjury("bruise", 20_000);
            if (i % 4 == 0)
                person.ChangeStatRawValue(CharacterPropertyType.HP, -person.GetMaxValue(CharacterPropertyType.HP) / 3);
            if (i % 5 == 0)
                person.AddModifier(Modifiers.GetStaticModifierID("Hungry"), Modifier.Lasting, 1);
        }
        var before = People.UserData.ChrMap.Values.Select(Sheet).ToList();

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));

        foreach (var (was, person) in before.Zip(People.UserData.ChrMap.Values))
            Assert.Equal(was, Sheet(person));
        Assert.Equal(before.Count, People.UserData.ChrMap.Count);
    }

    /// <summary>One that there is no longer, that is, and whoever has another keeps that.</summary>
    [Fact]
    public void NobodySuffersFromAForgottenHurt()
    {
        using var game = new WholeGame();
        WholeGame.Found();
        foreach (var member in People.Members)
            member.AddInjury("bruise", 20_000);
        People.GetLeader()!.AddInjury("inner", 20_000);
        TestGame.Run(Archives.SaveData(0));
        Injuries.InjuryInfoMap.Remove("bruise");
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(People.GetLeader(), Assert.Single(People.Members, static member => member.HaveModifier("hurt")));
    }

    /// <summary>A game from elsewhere knows nothing but strangers, and still it is a matter of moments.</summary>
    [Fact]
    public void AHostOfStrangersIsForgottenAtOnce()
    {
        using var game = new TestGame();
        game.Begin();
        for (int stranger = 1; stranger <= 200_000; stranger++)
            Ties.GetSocialData(-stranger);
        var watch = Stopwatch.StartNew();
        Ties.AfterLoadUserData();
        Assert.Null(Ties.FindSocialData(-200_000));
        Assert.True(watch.Elapsed < TimeSpan.FromSeconds(10));
    }

    /// <summary>Nobody grows so old that no life is left in him; those of older games who had none get up again.</summary>
    [Fact]
    public void TheOldestAreAlive()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var old = People.GenerateCharacter("disciple")!;
        var life = old.GetStat(CharacterPropertyType.HP)!;
        while (old.Age < 110)
            People.GrowOlder(old);
        Assert.True(life.MaxValue >= 100);
        life.SetMaxValueRaw(-life.MaxValue);
        life.SetCurrentRawValue(0);
        Assert.Equal((0, 0), (life.CurrentValue, life.MaxValue));

        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));

        life = People.GetChrByID(old.ID)!.GetStat(CharacterPropertyType.HP)!;
        Assert.True(life.MaxValue >= 100 && life.CurrentValue == life.MaxValue);
    }

    static string Sheet(Character person) => JsonSerializer.Serialize(person) + string.Join(' ', Enum.GetValues<CharacterPropertyType>()
        .Select(property => $"{property}={person.GetCurrentValue(property)}/{person.GetMaxValue(property)}/{person.GetEffectiveMaxValue(property)}"))
        + $"{person.Rank} {person.TotalEquipWeight}";
}
