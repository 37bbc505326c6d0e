using static Songfeng.Game.Martial.MartialProperty;

namespace Songfeng.Panels;

/// <summary>All about a martial skill, as it would be in the hands of somebody.</summary>
public sealed class MartialDetailUI : Component, IPanelPart
{
    /// <summary>Features that are strong or weak against so many others are so against all.</summary>
    const int AllFeatures = 6;

    const float Foot = 48;

    /// <summary>How much larger than in a street somebody shows a skill that has no moves, and how high the sheet has to be for that.</summary>
    const float Shown = 1.7f, HeightOfShown = 440;

    /// <summary>What a skill can lend, in the order in which it is told; a chance also with the property that it is.</summary>
    static readonly (MartialProperty Factor, CharacterPropertyType Chance)[] factors =
    [
        (DefFactor, CharacterPropertyType.None), (ForceDefFactor, CharacterPropertyType.None), (HPFactor, CharacterPropertyType.None),
        (MPFactor, CharacterPropertyType.None),
        (AtkFactor, CharacterPropertyType.None), (ForceAtkFactor, CharacterPropertyType.None), (HitChanceFactor, CharacterPropertyType.HitChance),
        (PoZhaoFactor, CharacterPropertyType.PoZhao), (ForcePenetrationFactor, CharacterPropertyType.ForcePenetration),
        (DodgeFactor, CharacterPropertyType.DodgeChance),
        (ParryFactor, CharacterPropertyType.ParryChance), (ForceResistanceFactor, CharacterPropertyType.ForceResistance),
    ];

    ItemList FactorList = null!, MovesList = null!;
    Label MartialNameText = null!, MartialDescText = null!, MartialGradeText = null!, MartialTypeText = null!, FeatureText = null!;
    Label KnowledgeText1 = null!, KnowledgeText2 = null!, LearnRequirementText = null!, ChokepointText = null!, DistanceText = null!, EffectText = null!;
    Node CollectFlag = null!, SummaryFlag = null!, ForbidWrite = null!, KnowledgeRoot = null!, RequirementRoot = null!, Chokepoint = null!;
    Image KnowledgeIcon = null!, Practising = null!;
    ScrollView About = null!, MovesView = null!;
    RectNode Divider = null!, NoMoves = null!, NoMovesText = null!;

    public void Init()
    {
        FactorList.Init();
        MovesList.Init();
    }

    /// <summary>Without anybody it is told for the leader.</summary>
    public void ShowInfo(MartialSkillInfo skill, Character? character)
    {
        var person = character ?? People.GetLeader();
        MartialNameText.Text = skill.GetColorName();
        MartialGradeText.Text = skill.GetGradeName();
        MartialTypeText.Text = string.Join('、', skill.TypeList.Select(type => Skills.GetSkillTypeInfo(type).GetName()));
        MartialDescText.Text = skill.GetDesc();
        CollectFlag.Active = Skills.HasCollectMartial(skill.ID);
        SummaryFlag.Active = TrainingRooms.HasCollectSummary(skill.ID);
        ForbidWrite.Active = skill.ForbidWrite;
        FeatureText.Text = GetFeature(Skills.GameData.MartialFeatureList[skill.Feature]);
        ShowKnowledge(skill.ImpactKnowledge, person);
        Tell(RequirementRoot, LearnRequirementText, skill.GetRequirementsText(person).TrimEnd('\n'));
        Tell(Chokepoint, ChokepointText, skill.GetChokepointText());
        Tell(DistanceText.Node, DistanceText, GetCounterDistances(skill));
        Part.Of(DistanceText.Node).ToolTip.Explain(Texts.GetText("Martial.CounterDistance"));
        ShowFactors(skill, person);
        Tell(EffectText.Node, EffectText, string.Join('\n',
            CombatEffect.Describe(skill.AttackEffectList, skill.DefenceEffectList, person?.GetMartialSkillDataByID(skill.ID)?.Chokepoint ?? 0)));
        ShowMoves(skill, person);
        NoMoves.Active = MovesList.Count == 0;
        NoMovesText.Active = !DistanceText.Node.Active;
        if (NoMoves.Active && person is not null)
            Practising.ShowFigure(person, Poses.Practising(person, skill.TypeList[0]), Shown);
    }

    /// <summary>No higher than what it tells.</summary>
    public void Shrink()
    {
        Layout.SettleNow(Rect);
        const float least = 260, most = 850, head = 160;
        float right = NoMoves.Active ? HeightOfShown : MovesView.Content.Height + Foot;
        Rect.Height = Math.Clamp(Math.Max(About.Content.Height + head, right), least, most);
    }

    protected override void OnUpdate() => Divider.Width = Rect.Height - Foot;

    static void Tell(Node root, Label label, string text)
    {
        root.Active = text.Length > 0;
        label.Text = text;
    }

    static string GetFeature(MartialFeature feature)
    {
        string name = Texts.GetText(feature.NameID);
        return feature.DamageFactorMap.Count switch
        {
            0 => name,
            >= AllFeatures => Texts.FormatTextID("Skill.Feature", name, Texts.GetText("Martial.AllKinds"), Texts.GetText("Martial.AllKinds")),
            _ => Texts.FormatTextID("Skill.Feature", name, Names(factor => factor > 0), Names(factor => factor <= 0)),
        };

        string Names(Func<float, bool> wanted) => string.Join('、', feature.DamageFactorMap.Where(other => wanted(other.Value))
            .Select(other => Texts.GetText(Skills.GameData.MartialFeatureList[other.Key].NameID)));
    }

    void ShowKnowledge(MartialImpactKnowledge? impact, Character? person)
    {
        var knowledge = Knowledge.GetKnowledgeInfoByID(impact?.KnowledgeID);
        KnowledgeRoot.Active = knowledge is not null;
        if (knowledge is null)
            return;
        float factor = impact!.GetAdditionalFactor(person);
        KnowledgeIcon.Sprite = knowledge.Icon;
        KnowledgeText1.Text = Texts.FormatTextID("Martial.ImpactFrom", knowledge.GetName(), impact.MinLvl);
        KnowledgeText2.Text = Texts.FormatTextID(factor >= 1 ? "Martial.ImpactMore" : "Martial.ImpactLess", MathF.Round(factor * 100));
        KnowledgeText2.Color = factor >= 1 ? Inks.Malachite : Inks.Cinnabar;
    }

    static string GetCounterDistances(MartialSkillInfo skill) => string.Join('　',
        from moves in skill.NormalMovesListMap
        let type = Skills.GetSkillTypeInfo(moves.Key)
        where type.IsAttackType && moves.Value.Count > 0
        let move = skill.GetMoveInfo(moves.Value[0])
        let near = move.GetProperty(MartialMoveProperty.CounterDistanceMin)
        let far = move.GetProperty(MartialMoveProperty.CounterDistanceMax)
        select Texts.FormatTextID("Martial.CounterRange", type.GetName()) + (near == far ? near : $"{near}-{far}"));

    /// <summary>What the skill lends, and what becomes of it with the strength of this person.</summary>
    void ShowFactors(MartialSkillInfo skill, Character? person)
    {
        var learned = person?.GetMartialSkillDataByID(skill.ID) ?? new(skill.ID, MartialSkillData.MaxLevel);
        var attack = skill.TypeList.Where(type => Skills.GetSkillTypeInfo(type).IsAttackType && person?.GetBasicMartialSkillByType(type) is not null)
            .DefaultIfEmpty(MartialSkillType.Force).MaxBy(type => person?.GetBasicMartialSkillByType(type)?.Lvl ?? 0);
        FactorList.Show(skill.IsBasic ? [] : factors.Where(lent => skill.GetProperty(lent.Factor) > 0), (cell, lent) =>
        {
            cell["Name"].Text = Skills.GetMartialPropertyName(lent.Factor);
            int value = person is null ? 0 : Calculate(lent.Factor, person, attack, learned);
            string result = People.GetPropertyInfo(lent.Chance) is { } chance
                ? $"{chance.Shown(value)}{(chance.HasFlag(ChrPropertyFlags.Percentage) ? "%" : "")}" : value.ToString();
            cell["Value"].Text = $"{skill.GetProperty(lent.Factor)} " + $"({result})".In(Inks.Malachite);
        });
    }

    static int Calculate(MartialProperty factor, Character person, MartialSkillType attack, MartialSkillData learned) => factor switch
    {
        DefFactor => CharacterStatUtility.CalcDef(person),
        ForceDefFactor => CharacterStatUtility.CalcForceDef(person),
        HPFactor => CharacterStatUtility.CalcHP(person),
        MPFactor => CharacterStatUtility.CalcMP(person),
        AtkFactor => CharacterStatUtility.CalcAtk(person, attack, learned),
        ForceAtkFactor => CharacterStatUtility.CalcForceAtk(person, attack, learned),
        HitChanceFactor => CharacterStatUtility.CalcHitChance(person, attack, learned),
        PoZhaoFactor => CharacterStatUtility.CalcPoZhao(person, attack, learned),
        ForcePenetrationFactor => CharacterStatUtility.CalcForcePenetration(person, attack, learned),
        DodgeFactor => CharacterStatUtility.CalcDodgeChance(person),
        ParryFactor => CharacterStatUtility.CalcParryChance(person, learned),
        _ => CharacterStatUtility.CalcForceResistance(person),
    };

    /// <summary>What is performed comes first, then what always helps. Those behind a bottleneck are grey.</summary>
    void ShowMoves(MartialSkillInfo skill, Character? person)
    {
        int passed = person?.GetMartialSkillDataByID(skill.ID)?.Chokepoint ?? 0;
        var moves = skill.ActiveMovesListMap.Values.SelectMany(ids => ids).Distinct().Concat(skill.PassiveMovesListMap.Values.SelectMany(ids => ids.Take(1)))
            .Select(skill.GetMoveInfo).OfType<MartialMoveInfo>().Where(move => !move.HideDetail);
        MovesList.Show(skill.IsBasic ? [] : moves, (cell, move) =>
        {
            bool isLater = move.RequiredChoke > passed;
            cell["Slip"].Sprite = isLater ? "ui_move_disabled" : "ui_move_normal";
            cell["MoveName"].Text = skill.GetMovesText(move.ID, "Name");
            cell["MoveName"].Label.Color = isLater ? new(0xFF756B5C) : Label.Ink;
            cell["Cost"].Text = GetCost(move, isLater);
            cell["Does"].Text = move.GetDesc(skill, person);
            cell["Target"].Active = move.IsAimed;
            if (!move.IsAimed)
                return;
            cell["Reach"].Sprite = move.GetReachPicture();
            cell["Area"].Text = $"{move.GetAreaText()}\n{move.GetDistanceText()}";
        });
    }

    static string GetCost(MartialMoveInfo move, bool isLater)
    {
        var told = new List<string>();
        if (isLater)
            told.Add(Texts.FormatTextID("Move.Behind", move.RequiredChoke));
        if (!move.IsAimed)
            told.Add(move.MovesType == MartialMoveType.Passive ? Texts.GetText("Move.Lasting") : move.GetTargetName());
        foreach (var (property, text) in (ReadOnlySpan<(MartialMoveProperty, string)>)[(MartialMoveProperty.CDTime, "Move.Cooldown"),
            (MartialMoveProperty.SPCost, "Move.Spirit")])
            if (move.GetProperty(property) is > 0 and var value)
                told.Add(Texts.FormatTextID(text, value));
        return string.Join('　', told);
    }
}
