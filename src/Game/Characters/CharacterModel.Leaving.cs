namespace Songfeng.Game.Characters;

public enum DiscipleQuitType
{
    Dismissal = 0,
    Betray = 1,
    Dead = 2,
}

/// <summary>How somebody leaves the school, or the world.</summary>
public sealed partial class CharacterModel
{
    const int GriefMinutes = 5 * TimeModel.MinutesPerDay;

    /// <summary>The leader sends him away. The answer is what he says to that.</summary>
    public string Dismiss(Character member)
    {
        string farewell = Texts.FormatNextLine(member.IsFounder ? "Dismiss.Founder" : "Dismiss.Farewell", member.Name);
        Records.AddRecord(RecordType.School, farewell);
        OnDiscipleQuit(member, DiscipleQuitType.Dismissal);
        AddPanickyDebuff();
        return farewell;
    }

    /// <summary>They have been on strike for too long, and leave one note.</summary>
    void Betray(List<Character> members)
    {
        string note = Texts.FormatTextID("Member.Betrays", string.Join('、', members.Select(static member => member.Name)));
        Records.AddRecord(RecordType.School, CustomColor.Red, note);
        int prestige = OwnSchool.GetPrestige();
        foreach (var member in members)
            OnDiscipleQuit(member, DiscipleQuitType.Betray);
        int lost = prestige - OwnSchool.GetPrestige();
        GlobalManager.Panels.Tell(lost > 0 ? note + Texts.FormatTextID("Prestige.Falls", lost) : note);
    }

    public void OnDiscipleQuit(Character character, DiscipleQuitType quitType)
    {
        character.Title = character.Group = "";
        if (quitType != DiscipleQuitType.Dead)
        {
            OwnSchool.ChangePrestige(-OwnSchool.GetLossOfPrestige(quitType), showMsg: true);
            Ties.AddRecord(character.ID, quitType == DiscipleQuitType.Dismissal ? Memories.WasDismissed : Memories.LeftSchool, OwnSchool.UserData.SchoolName);
        }
        // The dead are mourned, and haven't left anybody.
        if (quitType == DiscipleQuitType.Dead)
            Belongings.Bequeath(character);
        else
        {
            LetFriendsMiss(character);
            Belongings.Leave(character);
        }
        // Whoever gave him work hears of it first.
        Schedules.UnScheduleChr(character.ID);
        OwnSchool.RemoveWorkData(character.ID);
        Map.DispatchedChrIDList.Remove(character.ID);
        foreach (var group in UserData.TravelGroups)
            group.ChrIDList.Remove(character.ID);
        UserData.PlayerChrIDList.Remove(character.ID);
        if (character.PlayerData is { } data)
            (data.JoinDate, data.RebelValue) = (null, 0);
        // A school that somebody has left for another doesn't take him back.
        character.Alliance = Alliances.GetAllianceInfo(character.Info?.AllianceID) is { IsFamily: false, ID: var own and not IDs.OurSchool }
            ? own
            : Alliances.GameData.IdleManAllianceID;
        EventDispatcher.Broadcast(Events.Character.RemovePlayerChr, character.ID);
        OwnSchool.UpdateMoral();
        if (quitType == DiscipleQuitType.Dead)
        {
            Talks.Mourn();
            return;
        }
        // He doesn't spend the night in the house that he has left.
        if (Entities.GetEntityByChrID(character.ID) is { } entity && entity.LocationID == Map.GameData.HomeMapID)
            Map.MoveEntity(Map.GameData.HomeEntryMapID, Map.GameData.HomeEntryRegionID, entity);
        Ties.GetSocialData(character.ID).SetImpression(LeaderChrID, 0);
        CharacterStatUtility.UpdateAllStat(character);
        if (UserData.PlayerChrIDList.Count == 1)
            RecordModel.Say(RecordType.School, "Dismiss.Alone");
    }

    void LetFriendsMiss(Character gone)
    {
        foreach (var member in Members)
            if (member != gone && !member.IsLeader && Ties.GetSocialData(member.ID).GetRelation(gone.ID) is { IsDear: true } relation)
                member.AddStaticModifier(IDs.RelativeLeave, GriefMinutes, relation.Grief);
    }

    /// <summary>Nothing of him remains but memories. Without the leader the game is over.</summary>
    public void RemoveChr(int chrID, bool isDead)
    {
        bool isOfSchool = false;
        if (GetChrByID(chrID) is { } character)
        {
            isOfSchool = character.IsJoinedSchool;
            if (isOfSchool)
                OnDiscipleQuit(character, DiscipleQuitType.Dead);
            foreach (int item in character.EquipMap)
                Items.RemoveItem(item);
            foreach (int item in character.Backpack.ToArray())
                Items.RemoveItem(item);
            foreach (var ids in character.ModifierIDMap.Values)
                foreach (int modifier in ids)
                    Modifiers.RemoveModifier(modifier);
            foreach (int poison in character.PoisonList)
                Poisons.RemovePoison(poison);
            buckets[character.UpdateID].Remove(character);
        }
        OwnSchool.StopAsking(chrID);
        Channels.RemoveChr(chrID);
        Ties.RemoveSocialData(chrID, isDead, isOfSchool);
        images.Remove(chrID);
        if (!UserData.ChrMap.Remove(chrID, out var gone))
            return;
        gone.IsGone = true;
        if (chrID == LeaderChrID)
            GlobalManager.Instance.EndGame(showPrompt: true);
    }
}
