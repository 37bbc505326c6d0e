using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.School;

/// <summary>Couples live together.</summary>
public sealed class HomeTests
{
    static int? HomeOf(Character who) => Houses.GetHouseByChrID(who.ID);

    /// <summary>
    /// Newlyweds take the more comfortable house, or that of the elder member, and whoever had no bed gets the other. To whom the leader is only
    /// promised, he doesn't live with.
    /// </summary>
    [Theory]
    [InlineData(0, true, false, "AA B")]
    [InlineData(0, true, true, "BB A")]
    [InlineData(0, false, false, "AB -")]
    [InlineData(2, false, true, "BB A")]
    public void NewlywedsMoveTogether(int first, bool hasPapers, bool isSecondNicer, string homes)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Male, GenderType.Female, GenderType.Male);
        var (one, other) = (People.Members.ElementAt(first), People.Members.ElementAt(first + 1));
        var homeless = People.Members.ElementAt(4);
        int a = HomeOf(one)!.Value, b = HomeOf(other)!.Value;
        Houses.SetHouseOwner(HomeOf(homeless)!.Value, null);
        if (isSecondNicer)
        {
            Items.CreateItemInInventory("deco-quilt", 1, 0, showLog: false);
            Assert.True(Buildings.AddDecorationItem(b, Items.GetInventoryList(ItemType.Decoration)[0]));
        }
        Marry(one, other, hasPapers);
        TestGame.Live(1);
        Assert.Equal(homes, $"{Name(one)}{Name(other)} {Name(homeless)}");

        string Name(Character who) => HomeOf(who) is not { } home ? "-" : home == a ? "A" : home == b ? "B" : "C";
    }

    /// <summary>Whoever is left keeps the house, also if it was written down as the other's; after a divorce both have a bed as long as there is one.</summary>
    [Theory]
    [InlineData("dies", true)]
    [InlineData("leaves", true)]
    [InlineData("parts", true)]
    [InlineData("parts", false)]
    public void WhoIsLeftHasABed(string how, bool isHouseFree)
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Male, GenderType.Female);
        var (host, guest) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        Marry(host, guest, hasPapers: false);
        TestGame.Live(1);
        int home = HomeOf(guest)!.Value;
        Assert.Equal((home, host.ID), (HomeOf(host), Houses.GetOwner(home)));
        if (!isHouseFree)
            while (SchoolModel.CountFreeHouses() > 0)
                People.AddPlayerChr(People.GenerateCharacter("disciple")!);
        if (how == "dies")
            People.RemoveChr(host.ID, isDead: true);
        else if (how == "leaves")
            People.OnDiscipleQuit(host, DiscipleQuitType.Dismissal);
        else
            Ties.Divorce(host, guest);
        Assert.Equal((how != "parts", isHouseFree), (HomeOf(guest) == home, HomeOf(guest) is not null));
    }

    static void Marry(Character one, Character other, bool hasPapers)
    {
        Ties.BecomeLovers(one.ID, other.ID);
        Assert.True(Ties.Marry(one.ID, other.ID, withoutWitness: !hasPapers));
    }
}
