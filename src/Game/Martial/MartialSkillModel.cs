namespace Songfeng.Game.Martial;

public sealed class MartialSkillUserData
{
    /// <summary>The skills whose manuals the school has collected.</summary>
    public Dictionary<string, bool> CollectedSkillMap = [];
}

/// <summary>The martial arts and their moves.</summary>
public sealed partial class MartialSkillModel : Model<MartialSkillModel, MartialSkillGameData, MartialSkillUserData>
{
    /// <summary>By type: everybody's skills are asked for theirs all the time.</summary>
    readonly MartialSkillTypeInfo?[] types = new MartialSkillTypeInfo?[(int)MartialSkillType.Count];
    readonly Dictionary<string, MartialMoveInfo> moves = [];
    OrderedDictionary<string, MartialSkillInfo> infos = [];
    OrderedDictionary<string, MotionInfo> motions = [];

    public IReadOnlyDictionary<string, MartialSkillInfo> GetAllMartialSkillInfos() => infos;

    public override void LoadGameData()
    {
        base.LoadGameData();
        Tables.LoadEntries<MotionInfo>("Martial/Motions", map => motions = map);
        Tables.LoadEntries<MartialSkillInfo>("Martial/MartialInfo", map =>
        {
            infos = map;
            moves.Clear();
            foreach (var skill in map.Values)
                foreach (var move in skill.MovesInfoMap.Values)
                {
                    move.BelongTo(skill.ID);
                    moves.Add(move.Path, move);
                }
            foreach (var (type, row) in GameData.SkillTypeInfoMap)
            {
                // The record was read before its skill was known, and the bottlenecks come with that.
                row.BasicSkill.Lvl = row.BasicSkill.Lvl;
                if (row.BasicSkill.Info is { TypeList.Count: 1 } basic && basic.TypeList[0] == type)
                    basic.IsBasic = true;
            }
        });
    }

    protected override void Use(MartialSkillGameData table)
    {
        Array.Clear(types);
        foreach (var (type, row) in table.SkillTypeInfoMap)
            types[(int)type] = row;
    }

    /// <summary>A new school has the manuals of all basic skills.</summary>
    protected override MartialSkillUserData Begin() =>
        new() { CollectedSkillMap = GameData.SkillTypeInfoMap.Values.Select(type => type.BasicSkill.ID).Distinct().ToDictionary(id => id, _ => true) };

    public override void AfterLoadUserData()
    {
        foreach (string id in UserData.CollectedSkillMap.Keys.Where(id => !infos.ContainsKey(id)).ToArray())
            UserData.CollectedSkillMap.Remove(id);
    }

    public MartialSkillInfo? GetSkillInfoByID(string? key) => string.IsNullOrEmpty(key) ? null : infos.GetValueOrDefault(key);

    public MartialMoveInfo? GetMoves(string? skillID, int movesID) => GetSkillInfoByID(skillID)?.GetMoveInfo(movesID);

    /// <summary>By its <see cref="MartialMoveInfo.Path"/>.</summary>
    public ICollection<string> MovePaths => moves.Keys;

    public MartialMoveInfo? FindMove(string? path) => path is null ? null : moves.GetValueOrDefault(path);

    /// <summary>What authors have written to be seen of moves.</summary>
    public IReadOnlyDictionary<string, MotionInfo> Motions => motions;

    /// <summary>Null if the painter knows it by itself.</summary>
    public MotionInfo? FindMotion(string? id) => id is null ? null : motions.GetValueOrDefault(id);

    /// <summary>What the members can learn.</summary>
    public IEnumerable<string> CollectedSkills => UserData.CollectedSkillMap.Keys;

    public bool HasCollectMartial(string? skillKey) => skillKey is not null && UserData.CollectedSkillMap.ContainsKey(skillKey);

    /// <summary>False when there is no such skill or the school has its manual.</summary>
    public bool CollectMartialSkill(string? skillKey) =>
        GetSkillInfoByID(skillKey) is { } skill && UserData.CollectedSkillMap.TryAdd(skill.ID, true);
}
