using System.Diagnostics;

namespace Songfeng.Desktop.Commands;

/// <summary>Sends three of a school that has grown as usual up the tower, again and again, and prints how many in a hundred cushions they win.</summary>
static class TowerCommand
{
    static readonly int[] floors = [1, 5, 10, 15];

    /// <summary>How far the leader has come on a day: his first skills, those of the school in its first and second book, his weapon and armour.</summary>
    static readonly (int Day, int Basic, int School, int Second, string Weapon, string? Armor)[] growth =
    [
        (30, 42, 20, 0, "tiejian", null), (120, 78, 50, 0, "tiejian", "armor-leather"), (240, 104, 80, 0, "saoye", "armor-leather"),
        (480, 136, 110, 50, "gaizi", "armor-leather"), (840, 170, 140, 100, "gaizi", "armor-leather"), (1080, 190, 160, 120, "xuexian", "armor-leather"),
    ];

    /// <summary>The others are somewhat behind.</summary>
    const float Others = .85f;
    const int Party = 3;

    public static int Run(string[] words)
    {
        int count = 50;
        if (words.Length > 1 || words.Length == 1 && (!int.TryParse(words[0], out count) || count < 1))
            throw new UsageException("A number says how often they sit down on each floor.");
        PlaceCommand.BeginSchool(seed: 1);
        BattleManager.Instance.mAutoBattle = true;
        var time = Stopwatch.StartNew();
        Console.WriteLine($"| day | floor {string.Join(" | ", floors)} |");
        foreach (var state in growth)
            Console.WriteLine($"| {state.Day} | {string.Join(" | ", floors.Select(floor => $"{100 * Wins(floor, state, count):0}"))} |");
        Console.WriteLine($"{time.Elapsed.TotalSeconds:0} s");
        return 0;
    }

    static double Wins(int floor, in (int Day, int Basic, int School, int Second, string Weapon, string? Armor) state, int count)
    {
        var tower = WudaoModel.Instance;
        int wins = 0, fought = 0;
        while (fought < count)
        {
            tower.GenerateStage(floor - 1);
            var ours = new List<int>();
            for (int i = 0; i < Party; i++)
                ours.Add(Make(state, i == 0 ? 1 : Others).ID);
            var cushions = MapEntityModel.Instance.GetMapEntities(tower.GameData.MapID).OfType<CharacterEntity>().GroupBy(static shade => shade.RegionID).Select(static wave => wave.Select(static shade => shade.TargetID).ToList()).ToList();
            foreach (var wave in cushions.Take(count - fought))
            {
                wins += Fight(ours, wave) ? 1 : 0;
                fought++;
            }
            foreach (int id in ours)
                CharacterModel.Instance.RemoveChr(id, false);
            foreach (var left in MapEntityModel.Instance.GetMapEntities(tower.GameData.MapID).ToList())
                MapEntityModel.Instance.DestructEntityImmediate(left, isDead: false);
        }
        return (double)wins / count;
    }

    static bool Fight(List<int> ours, List<int> shades)
    {
        var battle = BattleManager.Instance;
        battle.EnterBattle(new(BattleType.Compete, "", ours, shades));
        while (battle.StartedBattle)
            battle.Step(10);
        bool hasWon = battle.Result == BattleResult.PlayerWin;
        battle.Exit();
        return hasWon;
    }

    static Character Make(in (int Day, int Basic, int School, int Second, string Weapon, string? Armor) state, float part)
    {
        var one = CharacterModel.Instance.GenerateCharacter("disciple")!;
        foreach (string skill in (string[])["basic-force", "basic-dodge", "basic-parry", "basic-sword"])
            one.ChangeMartialSkillLevel(skill, (int)(state.Basic * part), ValueAlterMode.Set);
        foreach (var (skill, type, level) in (ReadOnlySpan<(string, MartialSkillType, int)>)
                 [("qinglan-sword", MartialSkillType.Sword, state.School), ("qinglan-force", MartialSkillType.Force, state.School), ("qinglan-dodge", MartialSkillType.Dodge, state.School),
                  ("qinglan-sword-2", MartialSkillType.Sword, state.Second), ("qinglan-force-2", MartialSkillType.Force, state.Second)])
            if (level > 0)
            {
                one.ChangeMartialSkillLevel(skill, (int)(level * part), ValueAlterMode.Set);
                one.EquipMartialSkill(type, skill);
            }
        foreach (string? thing in (string?[])[state.Weapon, state.Armor])
            one.EquipItem(ItemModel.Instance.Make(thing, quality: 1), equipFromList: false, reserveTakenDownItem: false);
        one.UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(one);
        one.Recover(false, false);
        return one;
    }
}
