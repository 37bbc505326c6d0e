namespace Songfeng.Desktop.Commands;

partial class DuelsCommand
{
    /// <summary>How far the leader's skills are on a day, what he fights with, and what the school has taught by then.</summary>
    sealed record Stage(int Day, int Level, string Sword, params string[] Taught);

    /// <summary>Those who follow him know less.</summary>
    const float Behind = .85f;

    static readonly Stage[] stages =
    [
        new(30, 42, "tiejian"), new(120, 78, "tiejian", "qinglan-sword"), new(240, 104, "saoye", "qinglan-sword", "qinglan-force", "qinglan-dodge"),
        new(480, 136, "gaizi", "qinglan-sword", "qinglan-force", "qinglan-dodge"),
    ];

    /// <summary>Who waits below, two at once.</summary>
    static readonly string[] below = ["inn-squatter", "mine-thief", "offering-thief", "tomb-cook", "wreck-diver"];

    /// <summary>The leader goes down with two of the school.</summary>
    static void FightBelow(int count)
    {
        Console.WriteLine($"\n| two at once | {string.Join(" | ", stages.Select(static stage => $"day {stage.Day}"))} |");
        foreach (string kind in below)
            Console.WriteLine($"| {kind} | {string.Join(" | ", stages.Select(stage => 100 * Enumerable.Range(0, count).Count(_ => Beats(stage, kind)) / count))} |");
    }

    static bool Beats(Stage stage, string kind)
    {
        var members = CharacterModel.Instance.GetPlayerChrIDList();
        int second = GameRandom.Range(1, members.Count - 1);
        List<int> ours = [members[0], members[second], members[second + 1]], theirs = [Make(kind).ID, Make(kind).ID];
        foreach (int id in ours)
            Train(CharacterModel.Instance.GetChrByID(id)!, stage, id == members[0] ? stage.Level : (int)(stage.Level * Behind));
        bool hasWon = Fight(new BattleData(BattleType.Compete, "", ours, theirs)) == BattleResult.PlayerWin;
        foreach (int id in theirs)
            CharacterModel.Instance.RemoveChr(id, false);
        return hasWon;
    }

    static void Train(Character member, Stage stage, int level)
    {
        foreach (string taught in stages[^1].Taught)
            member.RemoveMartialSkill(taught);
        foreach (string skill in member.MartialSkills.Keys.ToArray())
            member.ChangeMartialSkillLevel(skill, level, ValueAlterMode.Set);
        foreach (string skill in stage.Taught)
        {
            member.ChangeMartialSkillLevel(skill, level - 20, ValueAlterMode.Set);
            member.EquipMartialSkill(MartialSkillModel.Instance.GetSkillInfoByID(skill)!.TypeList[0], skill);
        }
        member.EquipItem(ItemModel.Instance.Make(stage.Sword, quality: 0), equipFromList: false, reserveTakenDownItem: false);
        Ready(member);
    }
}
