namespace Songfeng.Game.World;

/// <summary>What those make of it who see the leader strike somebody, or kill him.</summary>
partial class MapInteractionModel
{
    const int MostVoices = 2;

    /// <summary>How kin and friends hate him for it, how his fellows and strangers think less of the leader, and what stays in their minds.</summary>
    sealed record Offence(int Hatred, int Disgust, int Fright, string OwnMemory, string FellowMemory);

    static readonly Offence beating = new(10, -10_000, -2000, Memories.SawOwnBeaten, Memories.SawFellowBeaten),
        killing = new(30, -30_000, -6000, Memories.SawOwnKilled, Memories.SawFellowKilled);

    static void ShowAttack(CharacterEntity victim, Character hurt, Character leader)
    {
        int voices = 0;
        foreach (var (near, witness) in FindWitnesses(victim))
        {
            ThinkLess(witness, hurt, leader, beating);
            if (voices < MostVoices && !witness.IsJoinedSchool && !Entities.IsWithParty(near) && near.CryOut())
                voices++;
        }
    }

    /// <summary>Whoever lies there can't defend himself. If a stranger sees it, all who were dear to him hear of it.</summary>
    static void Kill(CharacterEntity victim, Character dead, Character leader)
    {
        victim.Die(killByPlayer: true);
        var witnesses = FindWitnesses(victim).ToArray();
        foreach (var (_, witness) in witnesses)
            ThinkLess(witness, dead, leader, killing);
        if (Array.Exists(witnesses, static seen => !seen.Witness.IsJoinedSchool && seen.Near.HaveAI && !Entities.IsFollower(seen.Near.ID)))
            Ties.ShareHatred(dead.ID, leader.ID, Entities.GameData.HatredForHitting, [.. witnesses.Select(static seen => seen.Witness.ID)]);
        if (!dead.Betrayed)
            Alliances.OnMemberKilledByPlayer(dead.Alliance, dead.Gen);
    }

    /// <summary>Somebody from here looks on who takes no part in it.</summary>
    public static bool IsSeen(MapBattle battle) => FindWitnesses().Any(seen =>
        !seen.Witness.IsJoinedSchool && !Entities.IsFollower(seen.Near.ID) && !battle.Enemies.Contains(seen.Near.ID));

    /// <summary>Whoever is awake around him, but for the leader.</summary>
    static IEnumerable<(CharacterEntity Near, Character Witness)> FindWitnesses(CharacterEntity? victim = null) =>
        from near in Map.GetCurRegionInfo()?.GetEntities().OfType<CharacterEntity>().ToArray() ?? []
        where near != victim && near is { State: EntityState.Normal, IsAsleep: false, Character: { IsHuman: true, IsLeader: false } }
        select (near, near.Character);

    /// <summary>Kin and friends never forget it, schools stand by their people, and strangers keep away.</summary>
    static void ThinkLess(Character witness, Character victim, Character leader, Offence offence)
    {
        if (Ties.FindSocialData(witness.ID) is { } social && (social.IsRelative(victim.ID) || social.IsFriend(victim.ID)))
        {
            Ties.ChangeHatred(witness.ID, leader.ID, offence.Hatred);
            Remember(offence.OwnMemory);
        }
        else if (!witness.Betrayed && !victim.Betrayed && witness.Alliance == victim.Alliance && Alliances.GetAllianceInfo(victim.Alliance)?.IsFamily == true)
        {
            Ties.ChangeImpression(witness.ID, leader.ID, offence.Disgust);
            Remember(offence.FellowMemory);
        }
        else if (!witness.IsJoinedSchool)
            Ties.ChangeImpression(witness.ID, leader.ID, offence.Fright);

        void Remember(string memory)
        {
            Ties.AddRecord(witness.ID, memory, leader.Name);
            Records.AddRecord(CustomColor.Teal, Texts.FormatTextID("Witness.Looks", witness.Name));
        }
    }
}
