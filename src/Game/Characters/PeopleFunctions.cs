namespace Songfeng.Game.Characters;

/// <summary>What scripts ask about people and do to them, one by one or in groups.</summary>
static class PeopleFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Character);
        table.Text("StringValue GetCharacterName(Character who)", static (in c) => Find(c, 0)?.Name ?? "");
        table.Int("Value GetCharacterKnowledgeLevel(Character who, KnowledgeID knowledge)", static (in c) => Find(c, 0)?.GetKnowledgeLevel(c.Text(1)) ?? 0);
        table.Bool("SingleCondition IsPlayerLeader(Character who, BoolValue state)", static (in c) => (Find(c, 0)?.IsLeader == true) == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterNature(Character who, BoolValue state, Nature nature)", static (in c) => (Find(c, 0) is { } who && (int)who.Nature == c.Int(2)) == c.Bool(1));
        table.Bool("SingleCondition CheckChrFamilyBackground(Character who, FamilyBackground background)", static (in c) =>
            Find(c, 0)?.characterSettings.Find(static known => known.type == ChrSettingType.Family)?.index == c.Text(1));
        table.Bool("SingleCondition CheckChrsetting(Character who, CharacterExperience experience)", static (in c) =>
            Find(c, 0)?.characterSettings.Contains(new(ChrSettingType.Experience, c.Text(1) ?? "")) == true);
        table.Action("Null AddInjury(Character who, InjuryID injury, Value progress)", static (in c) =>
        {
            if (c.Int(2) > 0)
                Find(c, 0)?.AddInjury(c.Text(1)!, c.Int(2));
        });
        table.Action("Null AddModifier(Character who, ModifierInfoID state, Value minutes)", static (in c) => Find(c, 0)?.AddModifier(c.Text(1), c.Int(2), 1));
        table.Action("Null AddSpecificCharacterKowledgeExp(Character who, KnowledgeID knowledge, Value amount)", static (in c) =>
        {
            if (Find(c, 0) is { } who)
                who.LearnKnowledgeSkill(c.Text(1)!).GainExp(who, c.Int(2));
        });
        table.Action("Null SetCharacterPotential(Character who, ValueAlterMode how, FloatValue amount)", static (in c) =>
        {
            if (Find(c, 0) is { } who)
                who.AddPotential(((ValueAlterMode)c.Int(1)).Apply((int)who.Potential, (int)c.Float(2)) - (int)who.Potential);
        });
        table.Action("Null ChangeSpecificCharacterStamina(BoolValue restores, Character who, Value amount)", static (in c) =>
            Find(c, 1)?.ChangeStatRawValue(CharacterPropertyType.Stamina, c.Bool(0) ? c.Int(2) : -c.Int(2)));
        table.Action("Null FeedCharacter(Character who)", static (in c) =>
        {
            if (Find(c, 0) is { } who)
                who.ChangeStatRawValue(CharacterPropertyType.Hunger, who.GetMaxValue(CharacterPropertyType.Hunger));
        });
        table.Action("Null RecoverCharacter(Character who)", static (in c) => Find(c, 0)?.Recover(true, true));
        table.Action("Null ChangeImpress(Character who, Character other, ValueAlterMode how, Value amount)", static (in c) =>
        {
            var social = SocialContactModel.Instance.GetSocialData(c.Int(0));
            social.SetImpression(c.Int(1), Math.Clamp(((ValueAlterMode)c.Int(2)).Apply(social.GetImpression(c.Int(1)), c.Int(3)), 0, ChrRelation.MostImpression));
        });
        table.Action("Null SetCharacterVariable(CharacterVariable variable, Character who)", static (in c) => TriggerModel.Instance.AddVariable(c.Text(0)).IntValue = c.Int(1));

        table.In(FunctionCatalog.CharacterGroup);
        table.Object("CharacterList GetPlayerCharacterList()", static (in c) => Listed(c, CharacterModel.Instance.GetPlayerChrIDList()));
        table.Object("CharacterList GetTravelPlayerList()", static (in c) => Listed(c, MapModel.Instance.DispatchedChrIDList));
        table.Object("CharacterList GetPlayerCharacterListMatching(SingleCondition condition)", static (in c) =>
            c.Matching(CharacterModel.Instance.GetPlayerChrIDList(), ContextArgType.EnumCharacter, 0));
        table.Action("Null ModifyAllTravelerAttribute(ChrProperty property, ValueAlterMode how, Value amount)", static (in c) =>
        {
            // Of a pool it is what is in it that changes, not how much it can hold.
            var property = (CharacterPropertyType)c.Int(0);
            foreach (int id in MapModel.Instance.DispatchedChrIDList)
                if (CharacterModel.Instance.GetChrByID(id) is { } member && member.GetStat(property)?.CurrentValue is { } now)
                    member.ChangeStatRawValue(property, ((ValueAlterMode)c.Int(1)).Apply(now, c.Int(2)) - now);
        });
        table.Int("Value GetCharacterListAmount(CharacterList people)", static (in c) => c.Object<List<int>>(0)?.Count ?? 0);
        table.Int("Character GetRandomCharacterFromList(CharacterList people)", static (in c) => c.Object<List<int>>(0) is { Count: > 0 } people ? people.GetRandomValue() : -1);
        table.Action("Null ForCharacterGroupDoAction(CharacterList people, Null actions...)", static (in c) =>
            c.DoForEach(c.Object<List<int>>(0), ContextArgType.FilterCharacter, 1));
    }

    static Character? Find(in Call call, int argument) => CharacterModel.Instance.GetChrByID(call.Int(argument));

    static List<int> Listed(in Call call, IEnumerable<int> people)
    {
        var list = call.Context.GetIntList();
        list.AddRange(people);
        return list;
    }
}
