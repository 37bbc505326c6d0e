using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class PastsTests : IDisposable
{
    readonly WholeGame game = new();
    readonly CharacterModel people = People;

    public PastsTests() => WholeGame.Found();

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Founders, also after second thoughts, and whoever asks later: each has a story of his own as long as there are
    /// any, and something to bring and to say.
    /// </summary>
    [Fact]
    public void NobodyTellsWhatAnotherHasTold()
    {
        const int askers = 75;
        var founding = new Founding();
        for (int i = 0; i < 200; i++)
            founding.Reroll(founding.Founders[i % Founding.Count]);
        var told = founding.Founders.Select(static founder => founder.Character).ToList();
        for (int i = 0; i < askers; i++)
        {
            told.Add(Stranger());
            people.HearPast(told[^1]);
            Assert.All(told[^1].CharacterSettings,
                past => Assert.True(Texts.ContainsText($"{(past.Type == ChrSettingType.Family ? "Bowl" : "Joins")}.{past.ID}"), past.ID));
        }
        var stories = told.SelectMany(static person => person.CharacterSettings).ToList();
        Assert.Equal(2 * (Founding.Count + askers), stories.Distinct().Count());

        // Much later everything has been told. What was told lately doesn't come again.
        for (int i = 0; i < 200; i++)
        {
            var late = people.UserData.HeardPasts.TakeLast(40).Select(static heard => heard.Past).ToList();
            var person = Stranger();
            Assert.Empty(person.CharacterSettings.Intersect(late));
            people.HearPast(person);
        }
    }

    /// <summary>
    /// Somebody on the land may have what a member has told long before. The player never hears it twice: he has another past, with
    /// all that comes of it, and what the player has read of him stays, also in a saved game.
    /// </summary>
    [Fact]
    public void WhoIsMetHasAnotherStory()
    {
        var wanderer = Stranger();
        var member = people.GetChrByID(people.GetPlayerChrIDList()[1])!;
        wanderer.CharacterSettings.Clear();
        wanderer.CharacterSettings.AddRange(member.CharacterSettings);
        var knows = Learn(wanderer);
        people.GetToKnow(wanderer);
        Assert.Empty(wanderer.CharacterSettings.Intersect(member.CharacterSettings));
        var left = wanderer.KnowledgeSkills.ToDictionary(static known => known.Key, static known => known.Value.Lvl);
        Assert.NotEqual(knows, left);
        Assert.Equal(Learn(wanderer), left);
        var read = wanderer.CharacterSettings.ToList();
        people.GetToKnow(wanderer);
        Assert.Equal(read, wanderer.CharacterSettings);

        var heard = people.UserData.HeardPasts;
        TestGame.Run(Archives.SaveData(0));
        TestGame.Run(Archives.LoadSlot(Archives.CurArchiveData!.ID, 0, auto: false));
        Assert.Equal(heard, people.UserData.HeardPasts);
    }

    /// <summary>
    /// Whoever has told his story stays who he is, though others have told the same since: somebody on the land, and whoever is sent away
    /// from the school, also out of an older game, which no longer knows that he has told it.
    /// </summary>
    [Fact]
    public void WhoIsKnownStaysHimself()
    {
        var wanderer = Stranger();
        people.GetToKnow(wanderer);
        Character[] members = [.. people.Members.Where(static member => !member.IsLeader).Take(2)], known = [wanderer, .. members];
        var before = known.Select(Sheet).ToList();
        foreach (var one in known)
        {
            var other = Stranger();
            other.CharacterSettings.Clear();
            other.CharacterSettings.AddRange(one.CharacterSettings);
            people.HearPast(other);
        }
        people.UserData.HeardPasts.RemoveAll(heard => heard.ChrID == members[1].ID);
        foreach (var member in members)
            people.Dismiss(member);
        foreach (var one in known)
            people.GetToKnow(one);
        Assert.Equal(before, known.Select(Sheet));

        static string Sheet(Character person) => string.Join(' ', [.. person.CharacterSettings, .. person.Characteristics,
            .. person.KnowledgeSkills.Select(static known => $"{known.Key} {known.Value.Lvl}")]);
    }

    /// <summary>Nobody has been through what he was too young for, neither those who would join nor the clans, who come family by family.</summary>
    [Fact]
    public void PastsAreNoLongerThanLives()
    {
        const int newcomers = 400;
        for (int i = 0; i < newcomers; i++)
            people.GenerateCharacter(people.GameData.PlayerChrInfoID, age: Character.AdultAge);
        TestGame.Live(days: 1);
        Assert.All(people.UserData.ChrMap.Values,
            static person => Assert.All(person.CharacterSettings, past => Assert.InRange(person.Age, past.Setting!.MinAge, int.MaxValue)));
    }

    /// <summary>What somebody knows by his past alone.</summary>
    static Dictionary<string, int> Learn(Character person)
    {
        person.KnowledgeSkills.Clear();
        person.ApplyBackground();
        return person.KnowledgeSkills.ToDictionary(static known => known.Key, static known => known.Value.Lvl);
    }

    Character Stranger() => people.GenerateCharacter(people.GameData.PlayerChrInfoID, OwnSchool.GetPointSet(CharacterPointType.Martial, 0))!;
}
