/*
 * Lowers hatred to zero in one of three ways: paying the one who hates, hunting the fighter he has
 * hired, or mediating between him and a party member. DissolveHatred picks between the first two,
 * and MediateHatred lets the player choose a party member and hands the choice to Mediate. Nothing
 * is charged while a dialog is being built; money, favour or prestige goes in the local functions
 * behind the answers. Forgive clears one direction only, so paying needs one call and mediation
 * two.
 */
namespace Songfeng.Game.World;

/// <summary>Hatred can be paid off as long as it isn't deadly, and a good word makes peace between others.</summary>
partial class MapInteractionModel
{
    /// <summary>
    /// Money for each point of hatred and for each step of Gen, added up in DissolveHatred.
    /// </summary>
    const int PricePerHatred = 40, PricePerRank = 200;
    /// <summary>
    /// Trust must be exceeded, not just reached, before the leader's own word is offered.
    /// KnownSchool is the prestige below which the school's name is turned down. LeastPrestige goes
    /// into the cost even when the hatred is 0.
    /// </summary>
    const int Trust = 60_000, ImpressionPerHatred = 1500, KnownSchool = 2000, KnownMasters = 9, LeastPrestige = 20;

    static void DissolveHatred(CharacterEntity who, Character leader)
    {
        if (who.HatesLeader)
        {
            LookForHiredKnife(who);
            return;
        }
        var social = Ties.GetSocialData(who.TargetID);
        // A hatred of 5 and a Gen of 3 make 5 * 40 + 3 * 200 = 800. Pay uses this same number, so
        // the player is charged what he was shown.
        int price = social.GetHatred(leader.ID) * PricePerHatred + who.Character!.Gen * PricePerRank;
        Quests.Ask(new()
        {
            DialogID = $"DissolveHatred_{who.ID}", ChrID = who.TargetID, Content = Texts.GetText("Amends.Ask"),
            ContentMap =
            {
                [0] = new() { Text = Texts.FormatTextID("Amends.Pay", price), WhyNot = Items.Money < price ? "Money.NotEnough" : null, Action = Pay },
                [1] = DialogAnswer.Later("Amends.Later"),
            },
        });

        void Pay()
        {
            // Checked again, because the answer comes later than the question: he may have left,
            // or the money may be spent. Nothing is taken and nothing forgiven then.
            if (!IsStillHere(who) || Items.Money < price)
            {
                RecordModel.Say(RecordType.System, "Amends.Poor");
                return;
            }
            Items.AddMoney(-price, showMsg: true);
            RecordModel.Say("Amends.Paid", who.GetName());
            // Only his hatred of the leader goes; what the leader holds against him stays as it
            // is.
            Forgive(who.TargetID, leader.ID);
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateHatred);
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        }
    }

    /// <summary>Deadly hatred isn't for sale: he has hired somebody already. Whoever beats that one gets his note, and can bring it back.</summary>
    static void LookForHiredKnife(CharacterEntity who)
    {
        // No errand, or one without Info, ends here before anything is changed, so he can be asked
        // again.
        if (Errands.GenerateQuestData(Habits.GameData.DissolveHatredQuestIDs[0], who.ID) is not { Info: { } info } errand)
        {
            RecordModel.Say("Amends.NotToday", who.GetName());
            return;
        }
        // The errand's entity 1 is the hired fighter. He is made ready on behalf of the one who
        // hates, whose Character must therefore not be null.
        if (errand.GetEntity(1) is CharacterEntity { Character: { } knife })
            People.InitKiller(knife, who.Character!, KnownMasters);
        // The errand must bring at least one quest item, for the first is the note. It gets a name
        // of its own that tells whose hatred it is about.
        if (Items.GetItemDataByID(errand.QuestItemDataList[0].ItemDataID) is { } note)
            note.SelfMadeData = new() { CustomName = Texts.FormatTextID("Amends.Note", who.GetName()) };
        Records.AddRecord(RecordType.Travel, errand.Fill(info.Words.GetText("AskDesc"), who));
        Errands.Trace(errand, on: true);
    }

    /// <summary>
    /// Offers only those of the party whom he counts as enemies. Just the first of the chosen is
    /// used, so one call makes peace with one person.
    /// </summary>
    static void MediateHatred(CharacterEntity who, Character leader) => GlobalManager.Panels.Open(Panel.SelectCharacter, new()
    {
        ChrIDList = who.GetEnemiesInParty().ToList(), Title = "Mediate.Title", Callback = chosen => Mediate(who, leader, chosen[0]),
    });

    /// <summary>The leader's own word costs some of his standing with the one who hates, the school's name some of its prestige.</summary>
    static void Mediate(CharacterEntity who, Character leader, int hatedID)
    {
        if (People.GetChrByID(hatedID) is not { } hated || who.Character is not { } hater)
            return;
        // The costs follow from the hater's side alone; what the other feels in return doesn't
        // raise them, though Reconcile clears it too.
        int hatred = Ties.GetSocialData(hater.ID).GetHatred(hatedID);
        // Both kinds of knowledge make peace cheaper. At level 0 in each the effort is 1; level
        // 100 in each brings it to about .86.
        float effort = 1 - .0008f * leader.GetKnowledgeLevel(IDs.Buddhism) - .0006f * leader.GetKnowledgeLevel(IDs.Contact);
        // With an effort of 1 and a hatred of 11, favour is 1500 * 11 = 16500 and prestige is 11 /
        // 2 + 20 = 25, since the halving drops the remainder. Rounding up comes last, so a small
        // cost doesn't vanish.
        int liking = who.LikingForLeader, favour = (int)MathF.Ceiling(effort * ImpressionPerHatred * hatred),
            prestige = (int)MathF.Ceiling(effort * (hatred / 2 + LeastPrestige));
        var dialog = new DialogData
        {
            DialogID = $"MediateHatred_{who.ID}", Title = Texts.GetText("Mediate.Head"), Content = Texts.GetText("Mediate.Ask"),
            Weighs = Texts.FormatTextID("Mediate.Weighs", hater.Name, liking / ChrRelation.Percent, OwnSchool.GetPrestige()),
        };
        // Without enough liking answer 0 is missing, while 1 and 2 keep their numbers. The terms
        // never name more than the liking there is: with a favour of 75,000 and a liking of 61,000
        // they speak of 61,000.
        if (liking > Trust)
            dialog.ContentMap[0] = new()
            {
                Text = Texts.GetText("Mediate.Persuade"), Action = Persuade,
                Terms = new(Texts.FormatTextID("Mediate.Favour", Math.Min(favour, liking) / ChrRelation.Percent), null),
            };
        dialog.ContentMap[1] = new()
        {
            Text = Texts.FormatTextID("Mediate.School", OwnSchool.UserData.SchoolName), Action = UseName,
            Terms = new(Texts.FormatTextID("Mediate.Prestige", prestige), null),
        };
        dialog.ContentMap[2] = DialogAnswer.Later("Mediate.Later");
        Quests.Ask(dialog);

        void Persuade()
        {
            RecordModel.Say("Mediate.Persuaded", hater.Name, hated.Name);
            who.ChangeImpressionOfLeader(-favour, ignoreFactor: true);
            Reconcile();
        }

        void UseName()
        {
            // The answer is open to a lesser school too, but a refusal costs no prestige and
            // leaves the hatred as it was.
            if (OwnSchool.GetPrestige() < KnownSchool)
            {
                RecordModel.Say("Mediate.Refused", hater.Name, hated.Name, ScriptTexts.GetRespect(hater, leader));
                return;
            }
            RecordModel.Say("Mediate.Respected", hater.Name, OwnSchool.UserData.LeaderSurname, hated.Name);
            Reconcile();
            OwnSchool.ChangePrestige(-prestige, showMsg: true);
        }

        // Both ways of mediating end here, and each takes its own price outside it.
        void Reconcile()
        {
            Forgive(hater.ID, hatedID);
            Forgive(hatedID, hater.ID);
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        }
    }

    /// <summary>What he thought of the other before, he thinks again.</summary>
    static void Forgive(int who, int whom) => Ties.GetSocialData(who).GetOrAddRelation(whom).Hatred = 0;
}
