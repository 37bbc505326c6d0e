using Songfeng.Playtest.Bench;

namespace Songfeng.Playtest.Effects;

/// <summary>
/// A game that is begun anew for each effect. Half of its people are on the road, everybody is half tired and ill, there is
/// some of everything, and whoever a story asks for is somebody: so there is hardly an effect that leaves no trace.
/// </summary>
sealed class TrialGame
{
    /// <summary>Of each thing. What is taken from the wrong place shows by how many are left.</summary>
    const int Stored = 20, Packed = 10;

    const int Members = 8, Party = 4, Money = 100_000, Illness = 30_000, HoursUntilNoon = 6;

    readonly SaveFiles begun;
    readonly Moment start;

    /// <param name="content">The tables as authors write them.</param>
    /// <param name="folder">Where the game is saved, or will be if it isn't yet: another version can go on from there.</param>
    public TrialGame(string content, string folder)
    {
        // How quick the machine is must not show.
        TimeSlice.Length = TimeSpan.MaxValue;
        UserFolder.Path = folder;
        Tables.UsePlain(content);
        _ = GlobalManager.Instance;
        while (!GameStart.IsReady)
            Scene.Frame(.1f);
        GlobalUserSettingManager.Setting.AutoSave = false;
        GlobalManager.Panels = new();
        if (Archives.FindLatest() is null)
            Found();
        var (archive, slot, isAuto) = Archives.FindLatest()!.Value;
        Finish(Archives.LoadSlot(archive.ID, slot.Index, isAuto));
        begun = Save();
        Load();
        start = new(Save());
    }

    /// <summary>What somebody does who has nothing to heal.</summary>
    public static Character Healthy => People.Members.Last();

    /// <summary>What each effect changes.</summary>
    public IEnumerable<KeyValuePair<string, string[]>> TryAll() => Effect.All.Select(effect => KeyValuePair.Create(effect.Name, Try(effect)));

    string[] Try(Effect effect)
    {
        Load();
        GameRandom.Seed(1);
        effect.Happen();
        // Some things are left for the end of a frame.
        Scene.Frame(0);
        return Difference.Between(start, new(Save()));
    }

    void Load()
    {
        GlobalManager.Instance.UnLoadUserData();
        foreach (var model in GlobalManager.ModelList)
            model.LoadUserData(begun);
        foreach (var model in GlobalManager.ModelList)
            model.AfterLoadUserData();
    }

    static SaveFiles Save()
    {
        // Where chance stands is no effect.
        GameRandom.Seed(1);
        var files = SaveFiles.None;
        foreach (var model in GlobalManager.ModelList)
            model.SaveGame(files);
        return files;
    }

    static void Found()
    {
        GameRandom.Seed(1);
        Finish(Archives.LoadOnStart());
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
        // Nobody has an errand for anybody before he is awake.
        StartedGame.Live(HoursUntilNoon * 60);
        while (People.GetPlayerChrIDList().Count < Members)
            People.AddPlayerChr(People.GenerateCharacter(People.GameData.PlayerChrInfoID)!);
        Entities.SettleMembers();
        Items.Money = Money;
        foreach (var thing in Items.ItemInfoMap.Values)
        {
            Items.CreateItemInInventory(thing.ID, Math.Min(Stored, thing.MaxStack), 0, showLog: false);
            Items.CreateItemInBackpack(thing.ID, Math.Min(Packed, thing.MaxStack), 0, showMsg: false);
        }
        foreach (var member in People.Members.SkipLast(1))
            foreach (string hurt in Injuries.InjuryInfoMap.Keys)
                member.AddInjury(hurt, Illness);
        foreach (var person in People.UserData.ChrMap.Values)
            foreach (var pool in Enum.GetValues<CharacterPropertyType>().Select(person.GetStat).OfType<ComplexCharacterStat>())
                pool.SetCurrentRawValue(pool.MaxValue / 2);
        Map.MoveTo(Map.GameData.StartLocationID, "");
        Map.DispatchedChrIDList.AddRange(People.GetPlayerChrIDList().Skip(1).Take(Party - 1));
        foreach (var (number, variable) in Triggers.GameData.VariableMap.Keys.Index())
            if (Triggers.GetArgumentType(variable) == "Character")
                Triggers.SetVariableValue(variable, People.GetPlayerChrIDList()[number % Members]);
        Quests.Messages.Clear();
        Quests.Dialogs.Clear();
        Archives.SaveNow();
    }

    static void Finish(Routine loading)
    {
        while (!loading.IsDone)
            Scene.Frame(.1f);
    }
}
