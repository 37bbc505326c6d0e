namespace Songfeng.Game.Martial;

public sealed class MartialSkillUserData
{
    /// <summary>The skills whose manuals the school has collected.</summary>
    public Dictionary<string, bool> CollectedSkillMap = [];
}

/// <summary>The martial arts and their moves.</summary>
public sealed partial class MartialSkillModel : ModelBase<MartialSkillModel>
{
    readonly Dictionary<string, MartialMoveInfo> moves = [];
    OrderedDictionary<string, MartialSkillInfo> infos = [];
    MartialSkillUserData? userData;

    public MartialSkillGameData GameData { get; private set; } = new();

    public IReadOnlyDictionary<string, MartialSkillInfo> GetAllMartialSkillInfos() => infos;

    public override void LoadGameData()
    {
        Tables.LoadGame<MartialSkillGameData>(FileStem, table => GameData = table);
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

    /// <summary>A new school has the manuals of all basic skills.</summary>
    public override void LoadUserData(SaveFiles saved) =>
        userData = saved.Read<MartialSkillUserData>(FileStem)
            ?? new() { CollectedSkillMap = GameData.SkillTypeInfoMap.Values.Select(type => type.BasicSkill.ID).Distinct().ToDictionary(id => id, _ => true) };

    public override void AfterLoadUserData()
    {
        foreach (string id in userData!.CollectedSkillMap.Keys.Where(id => !infos.ContainsKey(id)).ToArray())
            userData.CollectedSkillMap.Remove(id);
    }

    public override void UnloadUserData() => userData = null;

    public override void SaveGame(SaveFiles save) => save.Write(FileStem, userData!);

    public MartialSkillInfo? GetSkillInfoByID(string? key) => string.IsNullOrEmpty(key) ? null : infos.GetValueOrDefault(key);

    public MartialMoveInfo? GetMoves(string? skillID, int movesID) => GetSkillInfoByID(skillID)?.GetMoveInfo(movesID);

    /// <summary>By its <see cref="MartialMoveInfo.Path"/>.</summary>
    public MartialMoveInfo? FindMove(string? path) => path is null ? null : moves.GetValueOrDefault(path);

    /// <summary>What the members can learn.</summary>
    public IEnumerable<string> CollectedSkills => userData?.CollectedSkillMap.Keys ?? Enumerable.Empty<string>();

    public bool HasCollectMartial(string? skillKey) => skillKey is not null && userData?.CollectedSkillMap.ContainsKey(skillKey) == true;

    /// <summary>False when there is no such skill or the school has its manual.</summary>
    public bool CollectMartialSkill(string? skillKey) =>
        userData is not null && GetSkillInfoByID(skillKey) is { } skill && userData.CollectedSkillMap.TryAdd(skill.ID, true);
}
