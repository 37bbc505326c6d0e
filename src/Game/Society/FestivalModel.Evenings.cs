namespace Songfeng.Game.Society;

/// <summary>What the party sees at a festival, and what it takes home.</summary>
partial class FestivalModel
{
    /// <summary>One in seven has so much luck.</summary>
    const int Lucky = 5;

    const int Closer = 20_000;

    void OnFestivalTrigger(FestivalInfo festival)
    {
        UserData.FestivalDataMap[festival.ID].Triggered = true;
        var partner = festival.IsForTwo ? FindPartner() : null;
        var leader = People.GetLeader();
        var told = new QuestMessageData { ID = festival.Story, End = new(Seen, festival.ID) };
        Tell("", "Story");
        Tell("", "Sight");
        if (partner is not null)
        {
            Tell(Entities.GetEntityByChrID(partner.ID)!.ID, "Partner");
            Tell("", "Two");
        }
        EventDispatcher.Broadcast(Events.QuestMessage.AddMessageData, told);

        void Tell(string speaker, string key)
        {
            foreach (string line in festival.GetText(key).Split('\n'))
                told.Texts.Enqueue(new(speaker, ScriptTexts.Fill(line, partner, leader), festival.Seen.GetValueOrDefault(key)));
        }
    }

    /// <summary>It has been seen. Then somebody speaks to the party.</summary>
    void OnMessageEnd(int festivalID)
    {
        if (GameData.FestivalInfoMap.GetValueOrDefault(festivalID) is not { } festival)
            return;
        var partner = festival.IsForTwo ? FindPartner() : null;
        foreach (var member in Map.Party)
        {
            bool isTogether = member.IsLeader && partner is not null;
            member.AddPotential((1 + member.GetCurrentValue(CharacterPropertyType.Lucky)) * festival.Potential * (isTogether ? 2 : 1));
            member.AddModifier(festival.ModifierID, festival.Minutes, 1);
            if (isTogether)
                member.AddModifier(IDs.Together, TimeModel.MinutesPerDay, 1);
            Teach(member, festival);
        }
        RecordModel.Say(RecordType.Travel, "Festival.Gain", Modifiers.GetModifierInfoByID(festival.ModifierID)?.GetName());
        if (partner is not null)
            Give(partner);
        using var context = Contexts.Lend();
        Triggers.ExecuteIgnoreEvent(festival.EveningTriggerID, showFailedMsg: false, context, ignoreCondition: false);
    }

    static void Teach(Character member, FestivalInfo festival)
    {
        if (festival.Lesson is not { } lesson
            || member.GetCurrentValue(CharacterPropertyType.Lucky) < Lucky
            || member.GetMaxValue(CharacterPropertyType.MP) < lesson.MP
            || Triggers.GetCharacterFlagValue(member.ID, lesson.Flag) != 0)
            return;
        Triggers.SetCharacterFlag(member.ID, lesson.Flag, 1);
        member.ChangeAttribute(lesson.Property, 1, ValueAlterMode.Increase);
        Records.AddRecord(RecordType.Travel, Texts.Format(festival.GetText("Lesson"), member.Name));
    }

    void Give(Character partner)
    {
        var leader = People.GetLeader()!;
        RecordModel.Say(RecordType.Travel, "Festival.Gift");
        if (GameData.QiXiGifts[leader.Gender == GenderType.Female ? 1 : 0].GetRandomValue() is { } gift && Items.TryGetItemInfo(gift.InfoID, out var info))
        {
            if (info.Type == ItemType.Equipment)
                Items.CreateItemInBackpack(info.ID, 1, Items.RandomQuality(), showMsg: true);
            else
                Items.CreateItemInBackpack(info.ID, gift.MinAmount, 0, showMsg: true);
        }
        Ties.ChangeImpression(leader.ID, partner.ID, Closer);
        Ties.ChangeImpression(partner.ID, leader.ID, Closer);
    }

    /// <summary>With whom the leader is here: whoever is married to him, and without a marriage whom he likes best.</summary>
    static Character? FindPartner()
    {
        var own = Ties.GetSocialData(People.LeaderChrID);
        return own.Partners
            .Where(static id => Entities.GetEntityByChrID(id) is { IsBesideParty: true })
            .Select(People.GetChrByID).OfType<Character>().MaxBy(lover => own.GetImpression(lover.ID));
    }
}
