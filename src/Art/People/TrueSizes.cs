namespace Songfeng.Art.People;

/// <summary>
/// How large small things are beside people, whose heads are 32 high and 24 wide: whatever holds, bears or shows an icon among people asks here.
/// All are a little larger than life, so that one still knows a coin across a yard.
/// </summary>
static class TrueSizes
{
    /// <summary>So large are whole icons; what is to be seen in them fills five sixths. Whatever isn't here is like a book.</summary>
    static readonly (float Size, string Things)[] rows =
    [
        (12, "die ring"),
        (15, "coin chestnut egg jujube seeds"),
        (18, "amulet bun halfbread halfbun hairpin inkstick key medal pendant shrimp teatin thread token"),
        (22, "bottle candies coins dicecup drunkshrimp feather lock melonseeds mushroom ointment onestick peach pear penknife pickle plaster purse silver tea"),
        (26, "bandage bone bowl brush coinbowl coarse-ricebowl congee crab decoction egg-noodles emptybowl fishbone fivebowls flatbread"
            + " incense lastbite needles noodles packet pearcore pill redpacket ricebowl scissors shoe soup sweetdumplings"),
        (36, "acupuncture abacus blackhat bowls bowlfoot braisedmeat brushes cabbage carp deed felthat fish fishhead fishslices garlic halffish honey lamp"
            + " heaped-ricebowl letter lotuslamp lotusroot map note notes openledger page paper radish roastchicken roastfish rope salt scallions scroll"
            + " steamedfish vase wine chippedbowl pork"),
        (44, "bamboohat basket box boots bricks bundle censer clay claypot coal cushion gong hammer ladle lantern mallet pumpkin redveil sickle silk stone"
            + " torch wheat blackhat_holed wrappedboots coins_resin coins_tea coins_strung"),
        (54, "bag bamboo beans bell bonsai chest couplet doorbar flour go grain hardwood needlerow painting plaque portrait stool table wood zither"),
        (70, "armor axe bellows bow cape cloth_ fur halberd hide paperrobe planks sword"),
        (96, "flag fork pickaxe umbrella"),
        (80, "tabletop"),
        (128, "fishingrod hoe spear staff tent"),
        (200, "bed"),
    ];

    const float LikeABook = 31;

    static readonly Dictionary<string, float> sizes =
        rows.SelectMany(static row => row.Things.Split(' ').Select(thing => (thing, row.Size))).ToDictionary();

    /// <summary>In a picture in which somebody is so tall there.</summary>
    public static float Beside(float person, string thing) => Of(thing) * person / Townsfolk.Height;

    /// <summary>One of a family is as large as all of it, unless it is here itself: "tea_cold", "book-账".</summary>
    public static float Of(string thing)
    {
        int word = thing.IndexOfAny(['_', '-']);
        string[] names = word > 0 ? [thing, thing[..(word + 1)], thing[..word]] : [thing];
        return sizes.GetValueOrDefault(names.FirstOrDefault(sizes.ContainsKey) ?? "", LikeABook);
    }
}
