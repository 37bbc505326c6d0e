namespace Songfeng.Game.School;

/// <summary>What scripts ask of the school and its money, and do to them.</summary>
static class SchoolFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Player);
        table.Int("Character GetLeader()", static (in _) => CharacterModel.Instance.LeaderChrID);
        table.Int("Value GetMoney()", static (in _) => ItemModel.Instance.Money);
        table.Int("Value GetBuildingAmount(BuildingInfoID building)", static (in c) => BuildingModel.Instance.GetFinished((BuildingType)c.Int(0)).Count);
        table.Int("Value GetDaysOfFood()", static (in _) => KitchenModel.GetDaysOfFood());
        table.Int("Value GetHousedAskerAmount()", static (in _) => Math.Min(SchoolModel.Instance.GetEnrollList().Count, SchoolModel.CountFreeHouses()));
        table.Action("Null ConsumeMoney(Value amount)", static (in c) => ItemModel.Instance.AddMoney(-c.Int(0), true));
        table.Action("Null ModifySchoolPrestige(ValueAlterMode how, Value amount, BoolValue tell)", static (in c) =>
            SchoolModel.Instance.ChangePrestige(((ValueAlterMode)c.Int(0)).Apply(SchoolModel.Instance.GetPrestige(), c.Int(1)) - SchoolModel.Instance.GetPrestige(), c.Bool(2)));
        table.Action("Null ModifyAllianceRelation(Family alliance, ValueAlterMode how, Value amount, BoolValue tell)", static (in c) =>
            SchoolModel.Instance.ChangeAllianceRelationValue(c.Text(0) ?? "", c.Int(2), (ValueAlterMode)c.Int(1), c.Bool(3)));
    }
}
