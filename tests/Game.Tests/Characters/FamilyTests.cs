/*
 * Builds small families with `Ties.SetRelation` and checks the name that one person has for
 * another. The code passed in says what the second person is to the first, as "w" for wife, and
 * `GetRelation(other)` on the first one's data reads back in the same direction. Ties that no call
 * names are expected to follow from those already there.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Characters;

public sealed class FamilyTests
{
    /// <summary>Grandparents, two children with a daughter-in-law, and a grandson: everybody knows what the others are to him.</summary>
    [Fact]
    public void ThreeGenerationsKnowWhatTheyCallEachOther()
    {
        using var game = new WholeGame();
        int grandfather = Person(GenderType.Male, 71), grandmother = Person(GenderType.Female, 69), father = Person(GenderType.Male, 45),
            aunt = Person(GenderType.Female, 41), mother = Person(GenderType.Female, 44), son = Person(GenderType.Male, 20);
        Ties.SetRelation(grandfather, grandmother, "w", setRelateSocial: true, randomRelateImpression: false);
        // Father and aunt are each tied to one parent; the other parent, and that the two are
        // brother and sister, must follow from the grandparents' marriage.
        Ties.SetRelation(father, grandfather, "f", setRelateSocial: true, randomRelateImpression: false);
        Ties.SetRelation(aunt, grandmother, "m", setRelateSocial: true, randomRelateImpression: false);
        Ties.SetRelation(father, mother, "w", setRelateSocial: true, randomRelateImpression: false);
        // The in-law ties are spelt out step by step: "h,f" is the husband's father, "h,ls" his
        // younger sister.
        Ties.SetRelation(mother, grandfather, "h,f", setRelateSocial: false, randomRelateImpression: false);
        Ties.SetRelation(mother, grandmother, "h,m", setRelateSocial: false, randomRelateImpression: false);
        Ties.SetRelation(mother, aunt, "h,ls", setRelateSocial: false, randomRelateImpression: false);
        // The grandson comes last and is tied to his father alone: his mother, grandparents and
        // aunt have to be found through the ties made above.
        Ties.SetRelation(son, father, "f", setRelateSocial: true, randomRelateImpression: false);

        // Each row reads: to the first, the second is so named. Ages decide between siblings:
        // father is 45 and aunt 41, hence 哥哥 one way and 妹妹 the other.
        foreach (var (one, other, name) in new (int, int, string)[]
        {
            (grandfather, grandmother, "妻子"), (grandmother, grandfather, "丈夫"), (father, grandmother, "母亲"), (grandmother, father, "儿子"),
            (aunt, father, "哥哥"), (father, aunt, "妹妹"), (aunt, grandfather, "父亲"), (grandfather, aunt, "女儿"),
            (mother, grandmother, "婆婆"), (grandmother, mother, "儿媳"), (aunt, mother, "嫂子"),
            (son, mother, "母亲"), (mother, son, "儿子"), (son, grandfather, "祖父"), (grandfather, son, "孙子"), (son, grandmother, "祖母"),
            (son, aunt, "姑母"), (aunt, son, "侄子"),
        })
            Assert.Equal(name, Ties.GetRelationName(Ties.GetSocialData(one).GetRelation(other)!.RelationList[0]));

        int Person(GenderType gender, int age)
        {
            var person = People.GenerateCharacter("peddler", gender: gender)!;
            person.Age = age;
            return person.ID;
        }
    }

    [Fact]
    public void AnotherWeddingEndsTheFirstAndEverybodyHasAFamily()
    {
        using var game = new WholeGame();
        int[] people = [.. new[] { GenderType.Male, GenderType.Female, GenderType.Female, GenderType.Eunuch }
            .Select(gender => People.GenerateCharacter("peddler", gender: gender)!.ID)];
        Ties.SetRelation(people[0], people[1], "w", setRelateSocial: true, randomRelateImpression: false);
        Ties.SetRelation(people[0], people[2], "w", setRelateSocial: true, randomRelateImpression: false);
        // Zero means no mate: the first wife is left with none.
        Assert.Equal((people[2], 0, people[0]),
            (Ties.GetSocialData(people[0]).MateID, Ties.GetSocialData(people[1]).MateID, Ties.GetSocialData(people[2]).MateID));
        // The former pair keep a relation entry, but it names no kinship any more.
        Assert.Empty(Ties.GetSocialData(people[1]).GetRelation(people[0])!.RelationList);

        Ties.SetRelation(people[3], people[0], "f", setRelateSocial: true, randomRelateImpression: false);
        // The child was tied to the father alone, yet the present wife becomes the mother; a
        // eunuch is called a son.
        Assert.Equal("母亲", Ties.GetRelationName(Ties.GetSocialData(people[3]).GetRelation(people[2])!.RelationList[0]));
        Assert.Equal("儿子", Ties.GetRelationName(Ties.GetSocialData(people[2]).GetRelation(people[3])!.RelationList[0]));
    }

    /// <summary>A wedding makes kin of people, not friends.</summary>
    [Fact]
    public void NewKinHateAsBefore()
    {
        using var game = new WholeGame();
        int[] people = [.. new[] { GenderType.Male, GenderType.Female, GenderType.Male }
            .Select(gender => People.GenerateCharacter("peddler", gender: gender)!.ID)];
        int groom = people[0];
        int bride = people[1];
        int brother = people[2];
        Ties.SetRelation(bride, brother, "ob", setRelateSocial: false, randomRelateImpression: false);
        // The hatred must stand before the wedding, since the test asks whether new kinship wipes
        // it out.
        Ties.ChangeHatred(brother, groom, 60);

        // Impressions may be random here, so nothing but kinship and hatred is checked.
        Ties.SetRelation(groom, bride, "w", setRelateSocial: true, randomRelateImpression: true);

        Assert.Equal("妹夫", Ties.GetRelationName(Assert.Single(Ties.GetSocialData(brother).GetRelation(groom)!.RelationList)));
        Assert.Equal(60, Ties.GetSocialData(brother).GetHatred(groom));
    }
}
