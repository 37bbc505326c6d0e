namespace Songfeng.Playtest.Commands;

/// <summary>Three of a school that has grown as usual: what they can and carry on some days.</summary>
/// <param name="Basic">How far the leader is in his first skills.</param>
/// <param name="School">And in those of the first book of his school.</param>
/// <param name="Second">And of the second.</param>
sealed record GrownParty(int Day, int Basic, int School, int Second, string Weapon, string? Armor)
{
    public static readonly GrownParty[] All =
    [
        new(30, 42, 20, 0, "tiejian", null), new(120, 78, 50, 0, "tiejian", "armor-leather"), new(240, 104, 80, 0, "saoye", "armor-leather"),
        new(480, 136, 110, 50, "gaizi", "armor-leather"), new(840, 170, 140, 100, "gaizi", "armor-leather"),
        new(1080, 190, 160, 120, "xuexian", "armor-leather"),
    ];

    /// <summary>The others are somewhat behind.</summary>
    const float Others = .85f;

    public List<int> Gather(int count = 3) => [MakeLeader(), .. Enumerable.Range(1, count - 1).Select(_ => Make(Others))];

    public int MakeLeader() => Make(1);

    /// <param name="over">Looks at them before they part.</param>
    public static bool Wins(List<int> ours, List<int> theirs, Action? over = null)
    {
        Fight.EnterBattle(new(BattleType.Compete, "", ours, theirs));
        while (Fight.StartedBattle)
            Fight.Step(10);
        bool hasWon = Fight.Result == BattleResult.PlayerWin;
        over?.Invoke();
        Fight.Exit();
        return hasWon;
    }

    /// <summary>Nobody of them is needed any more after it.</summary>
    public static bool WinsOnce(List<int> ours, List<int> theirs)
    {
        bool hasWon = Wins(ours, theirs);
        Forget(ours.Concat(theirs));
        return hasWon;
    }

    public static void Forget(IEnumerable<int> people)
    {
        foreach (int id in people)
            People.RemoveChr(id, isDead: false);
    }

    int Make(float part)
    {
        var one = People.GenerateCharacter("disciple")!;
        foreach (string skill in (string[])["basic-force", "basic-dodge", "basic-parry", "basic-sword"])
            one.ChangeMartialSkillLevel(skill, (int)(Basic * part), ValueAlterMode.Set);
        foreach (var (skill, type, level) in (ReadOnlySpan<(string, MartialSkillType, int)>)
                 [("qinglan-sword", MartialSkillType.Sword, School), ("qinglan-force", MartialSkillType.Force, School),
                  ("qinglan-dodge", MartialSkillType.Dodge, School),
                  ("qinglan-sword-2", MartialSkillType.Sword, Second), ("qinglan-force-2", MartialSkillType.Force, Second)])
            if (level > 0)
            {
                one.ChangeMartialSkillLevel(skill, (int)(level * part), ValueAlterMode.Set);
                one.EquipMartialSkill(type, skill);
            }
        foreach (string? thing in (string?[])[Weapon, Armor])
            one.EquipItem(Items.Make(thing, quality: 1), equipFromList: false, reserveTakenDownItem: false);
        one.UpdateMartialRank();
        CharacterStatUtility.UpdateAllStat(one);
        one.Recover(clearInjuryAndPoison: false, refreshEquipment: false);
        return one.ID;
    }
}
