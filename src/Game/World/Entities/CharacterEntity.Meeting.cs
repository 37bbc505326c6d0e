namespace Songfeng.Game.World;

/// <summary>What happens when somebody and the party come together.</summary>
partial class CharacterEntity
{
    const int Known = 20_000;

    /// <summary>Falls upon the party where he sees it.</summary>
    public bool IsHostile => (ActiveAttack || KeepsPartyOut) && Info?.HaveProperty(EntityProperty.NoActiveAttack) != true;

    /// <summary>At home no school suffers whom it takes for an enemy, unless a story of its own brings him.</summary>
    public bool KeepsPartyOut => WouldKeepPartyOut(null);

    /// <summary>The same if the party struck somebody, for that makes an enemy of his school.</summary>
    public bool WouldKeepPartyOut(Character? struck) =>
        Character is { Betrayed: false } character
        && Alliances.GetAllianceInfo(character.Alliance) is { IsFamily: true } school
        && school.FamilyMapID == LocationID
        && (Alliances.IsEnemy(school) || struck is { Betrayed: false } && struck.Alliance == character.Alliance)
        && !Quests.LeadsTo(LocationID);

    /// <summary>
    /// Stories come first, then what only he says, once a day; then who is hostile. Who is hidden, lies there or has gone on already
    /// meets nobody.
    /// </summary>
    public override void MeetPlayer()
    {
        if (State != EntityState.Normal || !IsBesideParty || Character is not { IsJoinedSchool: false } character)
            return;
        FireEvent(EntityEvent.MeetPlayer, People.LeaderChrID);
        // Whoever is looked up and down has practised already, so that one sees against whom it would be.
        if (Info is { } info && info.HaveProperty(EntityProperty.Rival) && !info.HaveProperty(EntityProperty.NoAttack) && !IsHostile)
            Rivals.Practise(AllHere.OfType<CharacterEntity>()
                .Where(near => near.Character?.Alliance == character.Alliance), Map.DispatchedChrIDList, inEarnest: true);
        if (!TempValues.ContainsKey(EntityTempValue.HasGreeted) && OwnWords("Greeting") is { } greeting)
        {
            SetTemporaryValue(EntityTempValue.HasGreeted, 1);
            Records.AddRecord(CustomColor.Teal, ScriptTexts.Fill(greeting, Character, People.GetLeader()));
            Talks.Meet(TargetID);
        }
        if (!TempValues.ContainsKey(EntityTempValue.LetsPass) && Map.Battle is null && !Map.IsAttacked && Crimes.CheckFoundCriminal(this))
            return;
        if (!IsHostile
            || MovesOn && Map.IsWayFree
            || Tournament.IsCompetitor(TargetID)
            || State != EntityState.Normal
            || IsAsleep
            || TempValues.ContainsKey(EntityTempValue.LetsPass))
            return;
        // Where people celebrate, robbers sit down, too.
        if (Festivals.GetFestivalAt(LocationID, RegionID) is null)
            FallUponParty(character);
        else
            LetPass(character.IsHuman ? "Robber.Celebrates" : "Beast.Celebrates");
    }

    /// <summary>
    /// Who keeps an inn or a stall greets everybody, others those whom they know well, or too well. At home somebody does who hasn't seen
    /// the leader for days, and the boatman, who sees him daily, now and then.
    /// </summary>
    public bool WouldGreet =>
        State == EntityState.Normal
        && Character is { IsHuman: true } person
        && !Entities.IsFollower(ID)
        && !TempValues.ContainsKey(EntityTempValue.HasGreeted)
        && !(IsNeighbour && Mind?.IsToldOf == true)
        && (person.IsJoinedSchool ? HasWaited : KeepsPlace || HatesLeader || LikingForLeader >= Known)
        && !IsAsleep;

    /// <summary>He keeps his place on the ground of the school.</summary>
    bool IsNeighbour => KeepsPlace && LocationID == Map.GameData.HomeMapID;

    bool HasWaited => Map.HaveWaited.Contains(TargetID);

    /// <summary>Once a day. Who hates the leader doesn't hide it.</summary>
    public void GreetParty()
    {
        SetTemporaryValue(EntityTempValue.HasGreeted, 1);
        if (IsNeighbour)
            Mind?.MarkAsTold();
        if (HatesLeader)
            RecordModel.Say("Talk.HatefulLook", GetName());
        else
            SayOneOf(HasWaited ? "back" : "greet");
        if (HasWaited)
            Map.HaveWaited.Clear();
    }
}
