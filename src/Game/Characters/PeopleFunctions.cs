namespace Songfeng.Game.Characters;

/// <summary>What scripts ask about somebody.</summary>
static class PeopleFunctions
{
    static readonly (string Name, Func<Character, int> Of)[] numbers =
    [
        ("GetCharacterAge", static who => who.Age),
        ("GetCharacterGeneration", static who => who.Gen),
        ("GetCharacterPotential", static who => (int)who.Potential),
        ("GetCharacterRank", static who => who.Rank),
        ("GetCharacterZhenqi", static who => (int)(Channels.GetChannelRootData(who.ID)?.Zhenqi ?? 0)),
    ];

    static readonly (string Type, string Name, Func<Character, string> Of)[] texts =
    [
        ("StringValue", "GetCharacterName", static who => who.Name),
        ("CharacterInfoID", "GetCharacterInfoID", static who => who.InfoID),
        ("Family", "GetCharacterAlliance", static who => who.Alliance),
    ];

    /// <summary>The person that an argument names; null for nobody.</summary>
    public static Character? Person(this in Call call, int argument) => People.GetChrByID(call.Int(argument));

    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Character);
        foreach (var (name, of) in numbers)
            table.Int($"Value {name}(Character who)", (in c) => c.Person(0) is { } who ? of(who) : 0);
        foreach (var (type, name, of) in texts)
            table.Text($"{type} {name}(Character who)", (in c) => c.Person(0) is { } who ? of(who) : "");
        table.Int("Value GetCharacterKnowledgeLevel(Character who, KnowledgeID knowledge)", static (in c) => c.Person(0)?.GetKnowledgeLevel(c.Text(1)) ?? 0);
        table.Int("Value GetCharacterProperty(Character who, ChrProperty property)",
            static (in c) => c.Person(0)?.GetCurrentValue((CharacterPropertyType)c.Int(1)) ?? 0);
        table.Int("Value GetCharacterPropertyMax(Character who, ChrProperty property)",
            static (in c) => c.Person(0)?.GetMaxValue((CharacterPropertyType)c.Int(1)) ?? 0);
        table.Int("Value GetCharacterFlag(Character who, StringValue flag)", static (in c) => Triggers.GetCharacterFlagValue(c.Int(0), c.Text(1)));
        table.Int("Character GetBattleEntityChr(BattleEntity who)", static (in c) => c.Fighter(0)?.Character.ID ?? -1);
        table.Int("Character ModifierCasterChr(Modifier state)", static (in c) => c.State(0)?.CasterID ?? -1);
        table.Int("Character ModifierTargetChr(Modifier state)", static (in c) => c.State(0)?.OwnerID ?? -1);

        table.Bool("SingleCondition CheckCharacter(Character one, BoolValue state, Character other)", static (in c) => (c.Int(0) == c.Int(2)) == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterInfo(CharacterInfoID one, CharacterInfoID other, BoolValue state)",
            static (in c) => (c.Text(0) == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckInBattle(Character who)", static (in c) => Fight.GetEntityByChrID(c.Int(0)) is not null);
        table.Bool("SingleCondition CheckSpecificCharacterAttribute(Character who, ChrProperty property, ComparisonOperator how, Value value)", static (in c) =>
            c.Person(0) is { } who && Comparing.Compare(who.GetCurrentValue((CharacterPropertyType)c.Int(1)), c.Int(3), (CompareType)c.Int(2)));
        table.Bool("SingleCondition CheckChrFamilyBackground(Character who, FamilyBackground background)", static (in c) =>
            c.Person(0)?.CharacterSettings.Find(static known => known.Type == ChrSettingType.Family)?.ID == c.Text(1));
        table.Bool("SingleCondition CheckChrsetting(Character who, CharacterExperience experience)", static (in c) =>
            c.Person(0)?.CharacterSettings.Contains(new(ChrSettingType.Experience, c.Text(1) ?? "")) == true);

        // Nobody is no leader, no member and not kind.
        table.Bool("SingleCondition IsPlayer(Character who, BoolValue state)", static (in c) => (c.Person(0)?.IsJoinedSchool == true) == c.Bool(1));
        table.Bool("SingleCondition IsPlayerLeader(Character who, BoolValue state)", static (in c) => (c.Person(0)?.IsLeader == true) == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterNature(Character who, BoolValue state, Nature nature)",
            static (in c) => ((int?)c.Person(0)?.Nature == c.Int(2)) == c.Bool(1));

        // But he isn't a woman, and isn't none either.
        table.Bool("SingleCondition CheckGender(Character who, Gender gender, BoolValue state)",
            static (in c) => c.Person(0) is { } who && ((int)who.Gender == c.Int(1)) == c.Bool(2));
        table.Bool("SingleCondition CompareCharacterFamily(Character who, Family alliance, BoolValue state)",
            static (in c) => c.Person(0) is { } who && (who.Alliance == c.Text(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckCharacterBetray(Character who)", static (in c) => c.Person(0)?.Betrayed == true);
        table.Bool("SingleCondition CheckCharacterInSchool(Character who, BoolValue state)",
            static (in c) => c.Person(0) is { } who && who.IsInSchool == c.Bool(1));
        table.Bool("SingleCondition CheckCharacterDispatch(Character who, DispatchType work, BoolValue state)",
            static (in c) => c.Person(0)?.Work is { } work && ((int)work.Dispatch == c.Int(1)) == c.Bool(2));
        table.Bool("SingleCondition CheckCharacterSchedule(Character who, DispatchType work, BoolValue state)",
            static (in c) => c.Person(0)?.Work is { } work && ((int)work.Schedule == c.Int(1)) == c.Bool(2));
    }
}
