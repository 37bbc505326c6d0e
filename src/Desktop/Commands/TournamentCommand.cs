namespace Songfeng.Desktop.Commands;

/// <summary>Lets the leader meet the guests of the tournament again and again, as good as he should be after so many days, and prints how often he wins.</summary>
static class TournamentCommand
{
    /// <summary>What he has learned in his own school lags so many levels behind what everybody learns first.</summary>
    const int Later = 18;

    /// <param name="Level">How far he has come with what everybody learns first.</param>
    /// <param name="Skills">What he learns besides by then.</param>
    /// <param name="Gear">What he can pay for.</param>
    sealed record Stage(int Day, int Level, string[] Skills, string[] Gear);

    static readonly Stage[] stages =
    [
        new(30, 42, ["qinglan-sword", "qinglan-force"], ["tiejian"]),
        new(120, 78, [], ["tiejian"]),
        new(240, 105, ["qinglan-dodge"], ["saoye", "armor-leather"]),
        new(480, 136, [], ["gaizi", "armor-leather"]),
        new(840, 160, ["qinglan-force-2"], ["gaizi", "armor-iron"]),
        new(1080, 172, ["qinglan-sword-2"], ["gaizi", "armor-iron"]),
    ];

    static readonly int[] generations = [0, 1, 2, 3];

    public static int Run(string[] words)
    {
        int count = 200;
        if (words.Length > 1 || words.Length == 1 && (!int.TryParse(words[0], out count) || count < 1))
            throw new UsageException("A number says how often he meets each of them.");
        PlaceCommand.BeginSchool(seed: 1);
        BattleManager.Instance.mAutoBattle = true;
        var leader = CharacterModel.Instance.GetLeader()!;
        Console.WriteLine($"| day | {string.Join(" | ", generations.Select(static generation => $"generation {generation}"))} |");
        foreach (var stage in stages)
        {
            Reach(leader, stage);
            Console.WriteLine($"| {stage.Day} | {string.Join(" | ", generations.Select(generation => $"{100f * Meet(leader, stage, generation, count) / count:0}"))} |");
        }
        return 0;
    }

    static void Reach(Character leader, Stage stage)
    {
        foreach (string id in stage.Skills)
        {
            leader.LearnMartialSkill(id, showLog: false);
            leader.EquipMartialSkill(MartialSkillModel.Instance.GetSkillInfoByID(id)!.TypeList[0], id);
        }
        foreach (var skill in leader.MartialSkills.Values)
            skill.Lvl = skill.Info!.IsBasic ? stage.Level : stage.Level - Later;
    }

    /// <summary>How many of so many bouts he wins.</summary>
    static int Meet(Character leader, Stage stage, int generation, int count)
    {
        int wins = 0;
        for (int i = 0; i < count; i++)
        {
            // Each time with whole things.
            foreach (string thing in stage.Gear)
                leader.EquipItem(ItemModel.Instance.Make(thing, quality: 0), equipFromList: false, reserveTakenDownItem: false);
            DuelsCommand.Ready(leader);
            var guest = CharacterModel.Instance.GenerateCharacter(AllianceModel.Instance.GetSchools().ToList().GetRandomValue()!.MemberPrestList[generation].TemplateID!)!;
            wins += DuelsCommand.Fight(leader.ID, guest.ID, isOurs: true) ? 1 : 0;
            CharacterModel.Instance.RemoveChr(guest.ID, false);
        }
        return wins;
    }
}
