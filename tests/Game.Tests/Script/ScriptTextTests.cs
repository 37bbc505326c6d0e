/*
 * Checks how bracketed words in a text are replaced by names and forms of address, which depend on
 * who speaks and who listens. The first test walks one pair from strangers to kin, and each step
 * builds on the state left by the one before, so its assertions can't be reordered. The second
 * settles who is the elder when age can't decide.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

public sealed class ScriptTextTests
{
    [Fact]
    public void PeopleAreCalledAsTheyKnowEachOther()
    {
        using var game = new WholeGame();
        WholeGame.Begin();
        var leader = Person(GenderType.Male, 30);
        var speaker = Person(GenderType.Female, 25);
        leader.Name = "沈青";
        People.LeaderChrID = leader.ID;
        var school = OwnSchool.UserData;
        school.SchoolName = "松风";
        school.LeaderSurname = "沈";
        school.LeaderPersonalName = "青";

        // The pet name is the personal name with 儿 added, and a word that isn't known stays as it
        // stands, brackets included.
        Assert.Equal("沈青（青儿）的松风，[Nothing]", Fill("[PLAYER]（[PetName]）的[School]，[Nothing]"));
        speaker.Alliance = "lu";
        Assert.Equal("鹿家的公子", Fill("[Alliance]的[RESPECT]"));
        Ties.GetSocialData(speaker.ID).SetImpression(leader.ID, 20_000);
        Assert.Equal("沈大哥", Fill("[RESPECT]"));
        speaker.PlayerData = new() { JoinDate = "第一日" };
        speaker.Alliance = IDs.OurSchool;
        Assert.Equal("松风的人", Fill("[Alliance]的人"));
        // Now that both belong to the school, rank replaces the 沈大哥 that a good impression earned.
        Assert.Equal("掌门，沈师兄", Fill("[RESPECT]，[SIBLING]"));
        Ties.SetRelation(speaker.ID, leader.ID, "f", setRelateSocial: false, randomRelateImpression: false);
        Assert.Equal(Ties.GetRelationRespect("f"), Fill("[RESPECT]")); // kin are called what they are
        Triggers.GameData.VariableMap["lamp2"] = new() { ID = "lamp2" };
        // The variable was never given a count, so it reads as zero; without the $ the same name
        // is no placeholder.
        Assert.Equal("零盏，[lamp2]", Fill("[$lamp2:count]盏，[lamp2]"));
        // A name is a name, whatever the player has made of it.
        leader.Name = "[School]";
        // Filled-in text isn't searched again, or the name would turn into 松风 too.
        Assert.Equal("[School]松风", Fill("[PLAYER][School]"));
        // Without a speaker the form of address is left empty, while the school is still filled
        // in.
        Assert.Equal("松风，", ScriptTexts.Fill("[School]，[RESPECT]", null, leader));

        string Fill(string text) => ScriptTexts.Fill(text, speaker, leader);

        static Character Person(GenderType gender, int age)
        {
            var person = People.GenerateCharacter("peddler")!;
            person.Gender = gender;
            person.Age = age;
            return person;
        }
    }

    /// <summary>Of two who came on the same night and are of the same age, still only one is the elder.</summary>
    [Fact]
    public void TwoAreNotEachOthersElder()
    {
        using var game = new WholeGame();
        WholeGame.Found(GenderType.Male, GenderType.Female, GenderType.Female);
        var (one, other) = (People.Members.ElementAt(1), People.Members.ElementAt(2));
        // Equal ages leave the order to something else. The two answers must differ, since 师姐 from
        // both sides would make each the elder of the other.
        one.Age = other.Age = 25;
        Assert.Equal(("师妹", "师姐"), (ScriptTexts.GetRespect(one, other), ScriptTexts.GetRespect(other, one)));
    }
}
