using Songfeng.Game.Characters;
using Songfeng.Game.Society;

namespace Songfeng.Game.World;

/// <summary>What those make of it who see the leader strike somebody.</summary>
partial class MapInteractionModel
{
    const int Hatred = 10, Disgust = -10_000, Fright = -2000, MostVoices = 2;

    static void ShowAttack(CharacterEntity victim, Character hurt, Character leader)
    {
        int voices = 0;
        foreach (string id in MapModel.Instance.GetCurRegionInfo()?.EntityIDList ?? [])
            if (id != victim.ID && MapEntityModel.Instance.GetEntityData(id) is CharacterEntity { State: EntityState.Normal, Character: { IsHuman: true, IsSleeping: false } witness } near && witness != leader)
            {
                ThinkLess(witness, hurt, leader);
                if (voices < MostVoices && !witness.IsJoinedSchool && near.CryOut())
                    voices++;
            }
    }

    /// <summary>Kin and friends never forget it, schools stand by their people, and strangers keep away.</summary>
    static void ThinkLess(Character witness, Character victim, Character leader)
    {
        var feelings = SocialContactModel.Instance;
        if (feelings.FindSocialData(witness.ID) is { } social && (social.IsRelative(victim.ID) || social.IsFriend(victim.ID)))
        {
            feelings.ChangeHatred(witness.ID, leader.ID, Hatred);
            Remember(ConstText.SawOwnBeaten);
        }
        else if (!witness.Betrayed && !victim.Betrayed && witness.Alliance == victim.Alliance && AllianceModel.Instance.GetAllianceInfo(victim.Alliance)?.IsFamily == true)
        {
            feelings.ChangeImpression(witness.ID, leader.ID, Disgust);
            Remember(ConstText.SawFellowBeaten);
        }
        else if (!witness.IsJoinedSchool)
            feelings.ChangeImpression(witness.ID, leader.ID, Fright);

        void Remember(string memory)
        {
            feelings.AddRecord(witness.ID, memory, leader.Name);
            RecordModel.Instance.AddRecord(CustomColor.Teal, LocalizationManager.Instance.FormatTextID(ConstText.WitnessLooks, witness.Name));
        }
    }
}
