using System.Text.Json;
using System.Text.Json.Serialization;

namespace Songfeng.Game.Martial;

/// <summary>What one person has learned of a martial skill.</summary>
[JsonConverter(typeof(Converter))]
public sealed class MartialSkillData : SkillProgress
{
    public const int MaxLevel = 500;
    const int ChokeExp = 3_000_000;

    MartialSkillInfo? info;
    int level;

    public MartialSkillData(string id, int level = 1) : base(id) => Lvl = level;

    public MartialSkillInfo? Info => info ??= Skills.GetSkillInfoByID(ID);

    public override int Lvl
    {
        get => level;
        set
        {
            level = Math.Clamp(value, 1, MaxLevel);
            Chokepoint = MartialSkillModel.GetChokePointByLevel(Info, level);
        }
    }

    public int Rank => MartialSkillModel.GetSkillRankByLevel(level);

    /// <summary>How many bottlenecks lie behind.</summary>
    public int Chokepoint { get; private set; }

    public override int GetRequireExp()
    {
        int need = (level + 1) * (level + 1) + 10_000;
        for (int i = 0; i < Info?.ChokepointInfos?.Count; i++)
            if (Info.ChokepointInfos[i].MaxLevel == level)
                need += ChokeExp * (i + 1);
        return need;
    }

    /// <summary>It stays at this level until a bottleneck is passed.</summary>
    public bool ReachedChokePoint() => level < MaxLevel && Info?.GetChokepointInfo(Chokepoint) is { } choke && level >= choke.MaxLevel;

    /// <summary>The level of the next bottleneck, or the last of all. Whoever stands at one looks to what lies behind it.</summary>
    public int NextHalt => Info?.GetChokepointInfo(ReachedChokePoint() ? Chokepoint + 1 : Chokepoint)?.MaxLevel ?? MaxLevel;

    /// <summary>
    /// True when only experience is missing for the next level; false when so many levels were gained or the character
    /// cannot go on.
    /// </summary>
    public bool GainExp(Character character, int amount, int maxIncreaseLvl = int.MaxValue)
    {
        int last = level;
        var (gained, ranShort) = Rise(character, amount, maxIncreaseLvl, static (who, id) => who.CanImproveMartialSkill(id));
        if (gained == 0)
            return true;
        if (level == MaxLevel)
            Exp = 0;
        character.OnMartialSkillLevelChanged(ID, last, level);
        return ranShort;
    }

    /// <summary>What the skill counts for among those of its type.</summary>
    public int GetAttainment() =>
        Info is null ? 0 : Skills.GameData.MartialGradeList[Info.Grade].AttainmentMap.GetValueOrDefault(Rank);

    bool HasMove(MartialMoveInfo move) => Chokepoint >= move.RequiredChoke;

    public void GetSpecialMoves(MartialSkillType martialType, List<int> result)
    {
        foreach (int id in Info?.GetSpecialMovesInfo(martialType) ?? [])
            if (Info!.GetMoveInfo(id) is { HideInBattle: false } move && HasMove(move))
                result.Add(id);
    }

    /// <summary>One of those that are mastered; of all, if none is.</summary>
    public MartialMoveInfo? GetRandomNormalMove(MartialSkillType skillType)
    {
        if (Info?.GetMovesInfoIDList(skillType) is not { } all)
            return null;
        using var mastered = ListPool<int>.Lend();
        foreach (int id in all)
            if (Info.GetMoveInfo(id) is { } move && HasMove(move))
                mastered.Add(id);
        return Info.GetMoveInfo((mastered.Count > 0 ? mastered : all).GetRandomValue());
    }

    sealed class Converter : JsonConverter<MartialSkillData>
    {
        public override MartialSkillData Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Convert(ref reader, id => new MartialSkillData(id));

        public override void Write(Utf8JsonWriter writer, MartialSkillData value, JsonSerializerOptions options) => value.Export(writer);
    }
}
