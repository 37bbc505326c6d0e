namespace Songfeng.Game.World;

/// <summary>People among themselves.</summary>
static class CompanyTasks
{
    const int Hated = 15, Topics = 3;

    public static void Add(BehaviourTasks<MapEntityAI> tasks) => tasks.Add("Talk", Talk);

    /// <summary>With somebody here who has time and isn't hated. They like each other more for it, the better their natures match.</summary>
    static bool Talk(MapEntityAI me)
    {
        const float perLevel = .002f, talkative = 150, usual = 100, taciturn = 50, learnt = .5f;
        const int perCharm = 4, landsman = 5;
        const string contact = "contact";
        if (FindPartner(me) is not { } partner)
            return false;
        me.RestFromOthers();
        var (self, other, talking) = (me.AIChr, partner.AIChr, SchoolModel.Instance.GameData.EnrollActionList[0]);
        self.UpdateSchoolKnowledgeExp(contact, learnt, 1, 0);
        float openness = other.ContainCharacteristicFlag(CharacteristicFlags.LikeTalking) ? talkative : other.ContainCharacteristicFlag(CharacteristicFlags.HateTalking) ? taciturn : usual;
        int liking = talking.BaseFavor + perCharm * self.GetCurrentValue(CharacterPropertyType.Appearance) + (int)MathF.Ceiling((1 + self.GetKnowledgeLevel(contact) * perLevel) * openness * talking.Factor);
        liking *= landsman * CharacterModel.Instance.GameData.CharacterNatureTable[(int)self.Nature].FactorMap.GetValueOrDefault(other.Nature);
        if (self.GetCurrentValue(CharacterPropertyType.Moral) * AllianceModel.Instance.GetAllianceInfo(other.Alliance)?.Moral < 0)
            liking /= 2;
        me.Social.ChangeImpression(other.ID, liking);
        partner.Social.ChangeImpression(self.ID, liking);
        me.RememberHere(ConstText.EntityTalk, other.Name);
        partner.RememberHere(ConstText.EntityTalk, self.Name);
        if (me.IsNoticed)
            me.Tell("1118", self.Name, other.Name, Topic());
        return true;
    }

    /// <summary>Anybody here with nothing to do and a will of his own.</summary>
    public static MapEntityAI? FindPartner(MapEntityAI me)
    {
        var near = ListPool<MapEntityAI>.Get();
        foreach (string id in MapModel.Instance.GetRegionInfo(me.AIEntity.LocationID, me.AIEntity.RegionID)?.EntityIDList ?? [])
            if (id != me.AIEntity.ID && MapEntityAIManager.Instance.GetMapEntityAI(id) is { Status: AIStatus.Normal, AIEntity: { State: EntityState.Normal, Character: { IsLeader: false } other } } there
                && me.Social.GetHatred(other.ID) < Hated)
                near.Add(there);
        var chosen = near.GetRandomValue();
        ListPool<MapEntityAI>.Recycle(near);
        return chosen;
    }

    static string Topic()
    {
        var texts = LocalizationManager.Instance;
        return GameRandom.Range(0, Topics) switch
        {
            0 => texts.FormatTextID("1120", AllianceModel.Instance.GetSchools().ToList().GetRandomValue()?.GetName()),
            1 => texts.GetText("1119"),
            _ => texts.FormatTextID("1138", KnowledgeModel.Instance.GetKnowledgeInfoByID(KnowledgeModel.Instance.GameData.SchoolKnowledgeIDList.GetRandomValue())?.GetName()),
        };
    }
}
