namespace Songfeng.Game.World;

/// <summary>Hatred can be paid off as long as it isn't deadly, and a good word makes peace between others.</summary>
partial class MapInteractionModel
{
    const int PricePerHatred = 400, PricePerRank = 2000;
    const int Trust = 60_000, ImpressionPerHatred = 1500, KnownSchool = 2000, KnownMasters = 9, LeastPrestige = 20;
    const string Buddhism = "buddhism", Contact = "contact";

    static void DissolveHatred(CharacterEntity who, Character leader)
    {
        if (who.HatesLeader)
        {
            LookForHiredKnife(who);
            return;
        }
        var (social, texts) = (SocialContactModel.Instance.GetSocialData(who.TargetID), LocalizationManager.Instance);
        int price = social.GetHatred(leader.ID) * PricePerHatred + who.Character!.Gen * PricePerRank;
        QuestModel.Instance.Ask(new()
        {
            DialogID = $"DissolveHatred_{who.ID}", ChrID = who.TargetID, Content = texts.GetText("Amends.Ask"),
            ContentMap = { [0] = new() { Text = texts.FormatTextID("Amends.Pay", price), Action = Pay }, [1] = new() { Text = texts.GetText("Amends.Later"), Action = static () => { } } },
        });

        void Pay()
        {
            if (!IsStillHere(who) || ItemModel.Instance.Money < price)
            {
                RecordModel.Say(RecordType.System, "Amends.Poor");
                return;
            }
            ItemModel.Instance.AddMoney(-price, true);
            RecordModel.Say("Amends.Paid", who.GetName());
            Forget(who.TargetID, leader.ID);
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateHatred);
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        }
    }

    /// <summary>Deadly hatred isn't for sale: he has hired somebody already. Whoever beats that one gets his note, and can bring it back.</summary>
    static void LookForHiredKnife(CharacterEntity who)
    {
        if (RandomQuestModel.Instance.GenerateQuestData(MapEntityAIModel.Instance.GameData.DissolveHatredQuestIDs[0], who.ID) is not { Info: { } info } errand)
        {
            RecordModel.Say("Amends.NotToday", who.GetName());
            return;
        }
        if (errand.GetEntity(1) is CharacterEntity { Character: { } knife })
            CharacterModel.Instance.InitKiller(knife, who.Character!, KnownMasters);
        if (ItemModel.Instance.GetItemDataByID(errand.QuestItemDataList[0].ItemDataID) is { } note)
            note.SelfMadeData = new() { CustomName = LocalizationManager.Instance.FormatTextID("Amends.Note", who.GetName()) };
        RecordModel.Instance.AddRecord(RecordType.Travel, errand.Fill(info.Texts.GetText("AskDesc")));
        RandomQuestModel.Instance.Trace(errand, on: true);
    }

    static void MediateHatred(CharacterEntity who, Character leader) => GlobalManager.Panels.OpenUnique(PanelEnum.SelectCharacter, new SelectCharacterArgs
    {
        ChrIDList = who.GetEnemiesInParty().ToList(), Title = "Mediate.Title", Callback = chosen => Mediate(who, leader, chosen[0]),
    });

    /// <summary>The leader's own word costs some of his standing with the one who hates, the school's name some of its prestige.</summary>
    static void Mediate(CharacterEntity who, Character leader, int hatedID)
    {
        if (CharacterModel.Instance.GetChrByID(hatedID) is not { } hated || who.Character is not { } hater)
            return;
        var (texts, school) = (LocalizationManager.Instance, SchoolModel.Instance);
        int hatred = SocialContactModel.Instance.GetSocialData(hater.ID).GetHatred(hatedID);
        float effort = 1 - .0008f * leader.GetKnowledgeLevel(Buddhism) - .0006f * leader.GetKnowledgeLevel(Contact);
        var dialog = new DialogData { DialogID = $"MediateHatred_{who.ID}", Content = texts.GetText("Mediate.Ask") };
        if (SocialContactModel.Instance.GetSocialData(hater.ID).GetImpression(leader.ID) > Trust)
            dialog.ContentMap[0] = new() { Text = texts.GetText("Mediate.Persuade"), Action = Persuade };
        dialog.ContentMap[1] = new() { Text = texts.FormatTextID("Mediate.School", school.UserData.SchoolName), Action = UseName };
        dialog.ContentMap[2] = new() { Text = texts.GetText("Mediate.Later"), Action = static () => { } };
        QuestModel.Instance.Ask(dialog);

        void Persuade()
        {
            RecordModel.Say("Mediate.Persuaded", hater.Name, hated.Name);
            Reconcile();
            SocialContactModel.Instance.ChangeImpression(hater.ID, leader.ID, (int)MathF.Floor(-effort * ImpressionPerHatred * hatred));
            EventDispatcher.Broadcast(Events.EntityDetail.UpdateFavor);
        }

        void UseName()
        {
            if (school.GetPrestige() < KnownSchool)
            {
                RecordModel.Say("Mediate.Refused", hater.Name, hated.Name, texts.GetRespectAppellation(hater.Addressed, leader.Addressed));
                return;
            }
            RecordModel.Say("Mediate.Respected", hater.Name, school.UserData.LeaderSurname, hated.Name);
            Reconcile();
            school.ChangePrestige((int)MathF.Floor(-effort * (hatred / 2 + LeastPrestige)), showMsg: true);
        }

        void Reconcile()
        {
            Forget(hater.ID, hatedID);
            Forget(hatedID, hater.ID);
        }
    }

    /// <summary>As if they had never met.</summary>
    static void Forget(int who, int whom)
    {
        var relation = SocialContactModel.Instance.GetSocialData(who).GetOrAddRelation(whom);
        (relation.Impression, relation.Hatred) = (0, 0);
    }
}
