namespace Songfeng.Game.Society;

/// <summary>What scripts ask about factions, and what these think of the school and owe it.</summary>
static class AllianceFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Player);
        table.Text("Family GetAllianceID(Family alliance)", "A faction, as it is written.", static (in c) => c.Text(0));
        table.Text("StringValue GetAllianceName(Family alliance)", "What the faction is called.", static (in c) =>
            c.Text(0) == IDs.OurSchool ? OwnSchool.UserData.SchoolName : Alliances.GetAllianceInfo(c.Text(0))?.GetName());
        table.Bool("SingleCondition CompareAlliance(Family one, EqualOperator how, Family other)", "Whether both are the same faction, or are not.",
            static (in c) => (c.Text(0) == c.Text(2)) == (c.Int(1) == 0));

        table.Bool("SingleCondition CheckPlayerFamilyRelation(Family alliance, ComparisonOperator how, FamilyRelationLevel level)",
            "Whether a faction is on better, worse or such terms with the school, by level.",
            static (in c) => IsLevel(RelationTo(c.Text(0)), c, 1));
        table.Bool("SingleCondition CheckPlayerFamilyRelationValue(Family alliance, ComparisonOperator how, Value value)",
            "Whether a faction is on better, worse or such terms with the school, by the exact number.",
            static (in c) =>
                RelationTo(c.Text(0)) is { } value && Comparing.Compare(value, c.Int(2), (CompareType)c.Int(1)));
        table.Bool("SingleCondition WishesWell(Family alliance)",
            "Whether a faction has nothing against the school, nor would storm its gate. Who asks for something, or congratulates, should.",
            static (in c) => Alliances.GetAllianceInfo(c.Text(0)) is { } people && Alliances.WishesWell(people));
        table.Bool("SingleCondition CheckCharacterFamilyRelation(Character who, Family alliance, ComparisonOperator how, FamilyRelationLevel level)",
            "Whether a faction is on better, worse or such terms with somebody, by level.",
            static (in c) => c.Person(0) is { } who && IsLevel(RelationOf(who, c.Text(1)), c, 2));
        table.Action("Null ModifyAllianceRelation(Family alliance, ValueAlterMode how, Value amount, BoolValue tell)",
            "A faction is on better, worse or such terms with the school, and the player is told or not.",
            static (in c) =>
                OwnSchool.ChangeAllianceRelationValue(c.Text(0) ?? "", c.Int(2), (ValueAlterMode)c.Int(1), c.Bool(3)));
        table.Int("Value GetAllianceFavor(Family alliance)", "How much a faction owes the school.", static (in c) => Alliances.GetOwnFavor(c.Text(0)));
        table.Action("Null ModifyAllianceFavor(Family alliance, ValueAlterMode how, Value amount, BoolValue tell)",
            "A faction owes the school more, less or so much, and the player is told or not.",
            static (in c) =>
                Alliances.ChangeAllianceOwnFavor(c.Text(0), c.Int(2), (ValueAlterMode)c.Int(1), c.Bool(3)));

        table.Int("Value GetAccumulatePoint(AccumulatePoint kind)", "How many points of this kind the school has.",
            static (in c) => PointStores.GetAccumulatePoint(c.Text(0) ?? ""));
        table.Action("Null SetAccumulatePoint(AccumulatePoint kind, ValueAlterMode how, Value amount, BoolValue tell)",
            "The school has more, fewer or so many points of this kind, and the player is told or not.",
            static (in c) =>
                PointStores.SetAccumulatePoint(c.Text(0) ?? "", c.Int(2), (ValueAlterMode)c.Int(1), c.Bool(3)));
    }

    static int? RelationTo(string? alliance) => Alliances.GetAllianceInfo(alliance) is { } info ? OwnSchool.GetAllianceRelation(info.ID) : null;

    /// <summary>What his own people think of that faction. Whoever has left them thinks nothing of any; of his own nobody is asked.</summary>
    static int? RelationOf(Character who, string? alliance) =>
        who.PlayerData is not null ? RelationTo(alliance)
        : who.Betrayed ? 0
        : Alliances.GetAllianceInfo(alliance) is { } other && who.Info?.AllianceID is { } own && own != other.ID ? Alliances.GetRelation(own, other.ID) : null;

    /// <summary>Compares with the arguments that begin here. What there isn't has no level.</summary>
    static bool IsLevel(int? relation, in Call call, int argument) => relation is { } value
        && Comparing.Compare(Alliances.GetRelationInfo(value).Level, call.Int(argument + 1), (CompareType)call.Int(argument));
}
