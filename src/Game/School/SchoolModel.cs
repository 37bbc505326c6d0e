namespace Songfeng.Game.School;

/// <summary>The school itself: name, prestige and members.</summary>
public sealed partial class SchoolModel : Model<SchoolModel, SchoolGameData, SchoolUserData>
{
    const int FirstDays = 10 * TimeModel.MinutesPerDay;

    public new SchoolUserData UserData => base.UserData;

    /// <summary>What its members are like on average.</summary>
    public int Moral { get; private set; }

    public override void InitModel()
    {
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
        {
            // On the first morning nobody knows yet that there is a school.
            if (Time is { GameDateTime: { Hours: TimeModel.Morning, Quarters: 0 }, TotalMinutes: > TimeModel.MinutesPerDay })
                UpdateEnrollList();
        });
        EventDispatcher.AddListener(Events.Time.OnDayChanged, ReduceRelations);
        EventDispatcher.AddListener(Events.Time.LateUpdateQuarter, OnLateQuarter);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        base.LoadUserData(saved);
        foreach (var work in UserData.WorkDataMap.Values)
            (work.Dispatch, work.Schedule) = (Known(work.Dispatch), Known(work.Schedule));

        // Nobody does what there is no longer.
        static DispatchType Known(DispatchType job) => People.GameData.DispatchInfoMap.ContainsKey(job) ? job : DispatchType.None;
    }

    /// <summary>Older games may have kept some who ask and have died since.</summary>
    public override void AfterLoadUserData()
    {
        UserData.EnrollChrIDList.RemoveAll(static id => People.GetChrByID(id) is null);
        AskForLoanAgain();
    }

    public WorkData? GetWorkData(int chrID) => UserData.WorkDataMap.GetValueOrDefault(chrID);

    public WorkData AddWorkData(int chrID) => UserData.WorkDataMap[chrID] = new() { ChrID = chrID, Progress = 1 };

    public void RemoveWorkData(int chrID) => UserData.WorkDataMap.Remove(chrID);

    public int GetSchoolLevel() => (int)Research.GetValue(IDs.SchoolLevel);

    /// <summary>It is founded, and its first day yet to come: much of the usual life waits.</summary>
    public bool IsLastNight => UserData.Beginning != Beginning.Over;

    public bool IsAnybodyHurt => People.Members.Any(static member => member.InjuryMap.Count > 0);

    public int GetPrestige() => UserData.Prestige;

    /// <summary>What it costs when somebody leaves like that. Whom nobody knows has nothing to lose.</summary>
    public int GetLossOfPrestige(DiscipleQuitType type) => Math.Min(UserData.Prestige - Alliances.GameData.PrestigeInterval[0],
        type == DiscipleQuitType.Dismissal ? GameData.DismissalLostPrestige : GameData.BetrayLostPrestige);

    public void ChangePrestige(int amount, bool showMsg)
    {
        var bounds = Alliances.GameData.PrestigeInterval;
        amount = Math.Clamp(UserData.Prestige + amount, bounds[0], bounds[1]) - UserData.Prestige;
        if (amount == 0)
            return;
        UserData.Prestige += amount;
        EventDispatcher.Broadcast(Events.School.UpdatePrestige);
        if (showMsg)
            RecordModel.Gain(amount > 0 ? "Prestige.Rises" : "Prestige.Falls", Math.Abs(amount));
    }

    /// <summary>No part of a name has more than two characters.</summary>
    public void NameLeader(string surname, string personalName)
    {
        const int longest = 2;
        if (surname == "" || personalName == "" || People.GetLeader() is not { } leader)
            return;
        surname = surname[..Math.Min(longest, surname.Length)];
        personalName = personalName[..Math.Min(longest, personalName.Length)];
        leader.Rename(surname + personalName);
        UserData.LeaderSurname = surname;
        UserData.LeaderPersonalName = personalName;
    }

    /// <summary>Money, and what the storehouse would bring.</summary>
    public int GetAllWealth()
    {
        long sum = Items.Money;
        var things = Items.GetThings(inBackpack: false);
        foreach (var item in things)
            if (item.Info!.CheckAttributes(ItemInfoAttributes.Salable))
                sum += (long)item.Amount * (item.GetPracticalValue() / 2);
        return (int)Math.Min(sum, int.MaxValue);
    }

    public void UpdateMoral()
    {
        int sum = 0;
        var members = People.GetPlayerChrIDList();
        foreach (int id in members)
            sum += People.GetChrByID(id)?.GetCurrentValue(CharacterPropertyType.Moral) ?? 0;
        Moral = members.Count > 0 ? sum / members.Count : 0;
        if (members.Count > 0)
            EventDispatcher.Broadcast(Events.School.UpdateMoral);
    }

    /// <summary>One type of points at this level, the others as chance has it, but not far above.</summary>
    public List<CharacterPointInfo> GetPointSet(CharacterPointType type, int level)
    {
        int most = Math.Max(level - 2, 0);
        var weights = GameData.PointLevelProbability.GetRange(0, most + 1);
        int other = Chance.GetRandomIdxByWeight(weights, weights.Sum());
        return [.. GameData.PointInfoTable.Select((levels, of) => levels[of == (int)type ? level : other])];
    }

    /// <summary>What a new school begins with, when its people are there.</summary>
    public void SetStartValue()
    {
        foreach (var (item, amount) in GameData.InitialItemMap)
            Items.CreateItemInInventory(item, amount, 0, showLog: false);
        foreach (var member in People.Members)
        {
            member.AddStaticModifier(IDs.JoinSchool, FirstDays, 1);
            member.EquipBestSkills();
        }
    }
}
