using System.Text;

namespace Songfeng.Game.Martial;

public sealed partial class MartialSkillInfo
{
    internal const string Locked = "#808080", Reached = "#A4D2BA";

    /// <summary>"Name", "Desc", "CastDesc", "HitDesc" or "MissDesc" of a move.</summary>
    public string GetMovesText(int movesID, string key) => MoveTexts(movesID)?.GetText(key) ?? "";

    /// <summary>"CastDesc", "HitDesc" or "MissDesc" as it is told this time: all other ways come before one is heard again.</summary>
    public string TellMove(int movesID, string key) =>
        GetMovesText(movesID, key) is { Length: > 0 } ways ? Texts.GetNext($"{ID} {movesID} {key}", ways.Split('\n')) : "";

    public string GetGradeName() => Texts.GetText(GradeInfo.NameID);

    /// <summary>The name in the colour of its grade.</summary>
    public string GetColorName() => GradeInfo.Color is { Length: > 0 } colour ? $"<color={colour}>{GetName()}</color>" : GetName();

    /// <summary>What one must be and know to learn it; empty when anybody can. Where somebody falls short it says how far he has come.</summary>
    public string GetRequirementsText(Character? person = null)
    {
        var text = new StringBuilder();
        Add(PropertyRequirements?.Select(wanted => Compare(wanted.GetText(), person is null || wanted.Check(person), () => wanted.Measured(person!))));
        Add(Required(PrerequisiteType.MartialLevel)
            .Select(wanted => Level(Skills.GetSkillInfoByID(wanted.Key)?.GetName(), wanted.Value, person?.GetMartialSkillDataByID(wanted.Key)?.Lvl)));
        Add(from wanted in Required(PrerequisiteType.KnowledgeLevel)
            let knowledge = Knowledge.GetKnowledgeInfoByID(wanted.Key)
            where knowledge is not null
            select Level(knowledge.GetName(), wanted.Value, person?.GetKnowledgeLevel(wanted.Key)));
        string limits = string.Join("、", Required(PrerequisiteType.MartialLimit).Select(wanted => Skills.GetSkillInfoByID(wanted.Key)?.GetName())
            .Where(name => !string.IsNullOrEmpty(name)));
        if (limits.Length > 0)
            Add([Texts.FormatTextID("Skill.NotAbove", limits)]);
        if (GenderFlag != GenderRequirement.All)
            AddOnly(gender => GenderFlag.Matches(gender), static gender => People.GetGenderTypeInfo(gender)?.GetName(), person?.Gender);
        if (NatureFlag != NatureRequirement.All)
            AddOnly(nature => NatureFlag.Matches(nature), static nature => People.GetCharacterNature(nature).GetName(), person?.Nature);
        return text.ToString();

        string Level(string? name, int wanted, int? level) => Compare($"{name}≥{wanted}", person is null || level >= wanted, () => level ?? 0);

        static string Compare(string wanted, bool isMet, Func<object?> has) => isMet ? wanted : Texts.FormatTextID("Skill.Short", wanted, has());

        void Add(IEnumerable<string>? parts)
        {
            string joined = string.Join("，", parts ?? []);
            if (joined.Length > 0)
                text.Append("·<indent=1em>").Append(joined).Append("</indent>\n");
        }

        void AddOnly<T>(Func<T, bool> fits, Func<T, string?> name, T? his) where T : struct, Enum =>
            Add([Compare(Texts.FormatTextID("Skill.OnlyFor", string.Join("、", Enum.GetValues<T>().Where(fits).Select(name))),
                his is not { } own || fits(own), () => name(his!.Value))]);
    }

    /// <summary>A line for each bottleneck that asks for something.</summary>
    public string GetChokepointText() => string.Join('\n',
        from choke in ChokepointInfos ?? []
        let all = TellNeeds(choke)
        where all.Length > 0
        select Texts.FormatTextID("Skill.Bottleneck", choke.MaxLevel, all));

    /// <summary>Which channels have to be open for it, and what else it asks for; of somebody only what he lacks.</summary>
    internal static string TellNeeds(MartialChokepointInfo choke, Character? person = null)
    {
        string channels = string.Join("、",
            from channel in choke.RelyChannels ?? [] where person?.HasOpen(channel) != true select Channels.GetChannelInfo(channel)?.Name);
        var wanted = from needed in choke.PropertyRequirements ?? [] where person is null || !needed.Check(person) select needed.GetText();
        return string.Join("，", channels.Length > 0 ? wanted.Prepend(channels) : wanted);
    }

    internal LanguageData? MoveTexts(int movesID) => Words.ChildMap?.GetValueOrDefault(movesID.ToString());

    MartialGradeInfo GradeInfo => Skills.GameData.MartialGradeList[Grade];
}
