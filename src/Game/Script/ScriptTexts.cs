using System.Globalization;
using System.Text.RegularExpressions;

namespace Songfeng.Game.Script;

/// <summary>Who says a text: words in brackets hang on it.</summary>
public enum Telling
{
    ToSomebody, ToNobody, ByThing, ByNobody,
}

/// <summary>
/// Puts names and forms of address into authored texts: "[RESPECT]，[School]怎么走？" A word that means nothing here
/// stays in its brackets.
/// </summary>
public static partial class ScriptTexts
{
    /// <summary>From here on others call the leader by his surname.</summary>
    const int Familiar = 20_000;

    /// <summary>Behind a variable that isn't money.</summary>
    const string Counted = ":count";

    /// <summary>Nobody says it; the player is whoever set the script off.</summary>
    public static string Fill(string text, Context context) => Fill(text, null, null, context.GetIntArg(ContextArgType.TriggerPlayer, -1));

    /// <summary>Somebody says it to whoever set the script off, or else to the leader.</summary>
    public static string FillAsSaid(string text, Character speaker, Context context)
    {
        int player = context.GetIntArg(ContextArgType.TriggerPlayer, -1);
        return Fill(text, speaker, People.GetChrByID(player) ?? People.GetLeader(), player);
    }

    /// <summary>Somebody on the land says it to the leader. A thing only has its name; without a speaker nobody says it.</summary>
    public static string FillAsSaid(string text, MapEntityData? speaker) => !text.Contains('[') ? text
        : speaker is null or CharacterEntity ? Fill(text, speaker?.GetTarget<Character>(), People.GetLeader())
        : Fill(Texts.ReplaceParam(text, "ENTITY", speaker.GetName()), null, null);

    /// <summary>The speaker says it to the target. The player is the leader if the id names nobody else.</summary>
    public static string Fill(string text, Character? speaker, Character? target, int playerID = -1) =>
        text.Contains('[') ? FillWords(text, speaker, target, playerID < 0 ? People.GetLeader() : People.GetChrByID(playerID)) : text;

    static string FillWords(string text, Character? speaker, Character? target, Character? player) =>
        Bracketed().Replace(text, word => Find(word.Groups[1].Value, speaker, target, player) ?? word.Value);

    /// <summary>The words in brackets of a text that mean nothing here.</summary>
    public static IEnumerable<string> UnknownIn(string text) => WordsIn(text).Where(static word => Find(word, null, null, null) is null);

    /// <summary>Those that stay empty if it is told so.</summary>
    public static IEnumerable<string> EmptyIn(string text, Telling telling) => WordsIn(text).Where(word =>
        telling != Telling.ToSomebody && FindForListener(word, null, null) is not null
        || telling is Telling.ByThing or Telling.ByNobody && FindOfSpeaker(word, null, null) is not null && (telling, word) != (Telling.ByThing, "ENTITY"));

    static IEnumerable<string> WordsIn(string text) => text.Split('\n').SelectMany(static line =>
        Latin().Matches(Nights().Replace(line, "", 1)).Select(static found => found.Groups[1].Value));

    /// <summary>What is told at once, and what after so many nights: "躺下了。[Later=1]脚还在推磨。" Either may be all of it.</summary>
    public static (string AtOnce, int Nights, string Later) SplitByNights(string text) => Nights().Match(text) is { Success: true } nights
        ? (text[..nights.Index], int.Parse(nights.Groups[1].ValueSpan, CultureInfo.InvariantCulture), text[(nights.Index + nights.Length)..])
        : (text, 0, "");

    static string? Find(string word, Character? speaker, Character? target, Character? player) =>
        FindTold(word, player) ?? FindOfSpeaker(word, speaker, player) ?? FindForListener(word, speaker, target);

    static string? FindTold(string word, Character? player)
    {
        var school = OwnSchool.UserData;
        return word switch
        {
            "School" => school.SchoolName,
            "PLAYER" => player?.Name ?? "",
            "LEADER" => Texts.GetText("Title.LeaderAlone"),
            "LOST" => Ties.FindLostLove(People.LeaderChrID)?.Name ?? "",
            "DEAD" => Ties.NameAllFallen(),
            "NATURE" => player is null ? "" : People.GetCharacterNature(player.Nature).GetName(),
            "IT" => player?.GetPersonalPronoun() ?? "",
            "PetName" => school.LeaderPersonalName.Length == 2 ? school.LeaderPersonalName : Texts.FormatTextID("PetName", school.LeaderPersonalName),
            ['$', .. var kept] => TellVariable(kept),
            _ => null,
        };
    }

    /// <summary>"paid" is a sum, "found:count" a number of whatever stands behind it. Null if no table declares the variable.</summary>
    static string? TellVariable(string kept)
    {
        bool isCounted = kept.EndsWith(Counted, StringComparison.Ordinal);
        string id = isCounted ? kept[..^Counted.Length] : kept;
        int value = Triggers.GetVariable(id)?.IntValue ?? 0;
        return Triggers.GetVariableInfo(id) is null ? null : isCounted ? Texts.GetChineseAmount(value) : Texts.GetMoneyText(value);
    }

    /// <summary>Empty where nobody speaks.</summary>
    static string? FindOfSpeaker(string word, Character? speaker, Character? player) => word switch
    {
        "ENTITY" => speaker?.Name ?? "",
        "Alliance" => speaker is { Alliance: IDs.OurSchool } ? OwnSchool.UserData.SchoolName : Alliances.GetAllianceInfo(speaker?.Alliance)?.GetName() ?? "",
        "SELF" => speaker is null ? "" : Texts.GetSelfPoliteAppellation(speaker.Addressed),
        "SELFRUDE" => speaker is null ? "" : Texts.GetSelfRudeAppellation(speaker.Addressed),
        "FALLEN" => speaker is null ? "" : Ties.FindMissed(speaker.ID)?.Name ?? "",
        "MISSED" => speaker is null ? "" : Ties.FindMostMissed(speaker.ID)?.Name ?? "",
        "PlayerName" => Between(speaker, player, static (self, other) => OwnSchool.UserData.LeaderSurname + Texts.GetFamiliarAppellation(self, other)),
        _ => null,
    };

    /// <summary>Empty where he speaks to nobody.</summary>
    static string? FindForListener(string word, Character? speaker, Character? target) => word switch
    {
        "RESPECT" => speaker is null || target is null ? "" : GetRespect(speaker, target),
        "APPELLATION" => Between(speaker, target, Texts.GetRespectAppellation),
        "RUDE" => Between(speaker, target, Texts.GetRudeAppellation),
        "SIBLING" => speaker is null || target is null ? "" : OwnSchool.UserData.LeaderSurname + GetSibling(speaker, target),
        _ => null,
    };

    static string Between(Character? speaker, Character? target, Func<Addressed, Addressed, string> address) =>
        speaker is null || target is null ? "" : address(speaker.Addressed, target.Addressed);

    /// <summary>
    /// Kin are called what they are, members call each other as in any school, the leader is called as well as he is known, all others
    /// politely.
    /// </summary>
    public static string GetRespect(Character speaker, Character target)
    {
        var social = Ties.GetSocialData(speaker.ID);
        if (social.GetRelation(target.ID) is { RelationList: [var kin, ..] })
            return Ties.GetRelationRespect(kin);
        if (target.IsLeader && speaker.IsJoinedSchool)
            return Texts.GetText("Title.LeaderAlone");
        if (speaker.IsJoinedSchool && target.IsJoinedSchool)
            return GetSibling(speaker, target);
        return target.IsLeader && social.GetImpression(target.ID) >= Familiar
            ? OwnSchool.UserData.LeaderSurname + Texts.GetFamiliarAppellation(speaker.Addressed, target.Addressed)
            : Texts.GetRespectAppellation(speaker.Addressed, target.Addressed);
    }

    /// <summary>
    /// In a school whoever came first is the elder, whatever his years. The founders came on one night; of two of the same age the one who
    /// stood first at the gate is.
    /// </summary>
    static string GetSibling(Character speaker, Character target)
    {
        var joined = People.GetPlayerChrIDList();
        int older = speaker.IsJoinedSchool && target.IsJoinedSchool && !(speaker.IsFounder && target.IsFounder)
            ? joined.IndexOf(target.ID) - joined.IndexOf(speaker.ID)
            : speaker.Age - target.Age;
        if (older == 0)
            older = target.ID - speaker.ID;
        return Texts.GetSibling(speaker.Addressed with { Age = older }, target.Addressed with { Age = 0 });
    }

    [GeneratedRegex(@"\[(\$?[A-Za-z0-9-]+(?::[a-z]+)?)\]")]
    private static partial Regex Bracketed();

    /// <summary>Also what was meant to be a word: players read no other letters than Chinese ones.</summary>
    [GeneratedRegex(@"\[([$A-Za-z][^\]]*)\]")]
    private static partial Regex Latin();

    [GeneratedRegex(@"\[Later=(\d+)\]")]
    private static partial Regex Nights();
}
