namespace Songfeng.Game.School;

/// <summary>What scripts ask of the school and do to it, its leader, its money and its party.</summary>
static class SchoolFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Player);
        table.Int("Value GetMoney()", static (in _) => Items.Money);
        table.Int("Value GetSpareLoad()", static (in _) => Items.GetSpareLoad());
        table.Int("Value GetSchoolPrestige()", static (in _) => OwnSchool.GetPrestige());
        table.Int("Value GetSchoolMoral()", static (in _) => OwnSchool.Moral);
        table.Int("Value GetDaysOfFood()", static (in _) => KitchenModel.GetDaysOfFood());
        table.Int("Value GetHousedAskerAmount()", static (in _) => Math.Min(OwnSchool.GetEnrollList().Count, SchoolModel.CountFreeHouses()));
        table.Int("Value BuildingAmount(BuildingInfoID building)", static (in c) => Buildings.GetFinished((BuildingType)c.Int(0)).Count);
        table.Bool("SingleCondition KnowsHow(TechFlag what)", static (in c) => Research.GetFlag(c.Text(0)));
        table.Action("Null AddMoney(Value amount)", static (in c) => Items.AddMoney(c.Int(0), showMsg: true));
        table.Action("Null ConsumeMoney(Value amount)", static (in c) => Items.AddMoney(-c.Int(0), showMsg: true));
        table.Action("Null ModifySchoolPrestige(ValueAlterMode how, Value amount, BoolValue tell)", static (in c) =>
            OwnSchool.ChangePrestige(((ValueAlterMode)c.Int(0)).Apply(OwnSchool.GetPrestige(), c.Int(1)) - OwnSchool.GetPrestige(), c.Bool(2)));

        table.Int("Character GetLeader()", static (in _) => People.LeaderChrID);
        table.Text("StringValue GetLeaderSurName()", static (in _) => OwnSchool.UserData.LeaderSurname);
        table.Text("StringValue GetLeaderPersonalName()", static (in _) => OwnSchool.UserData.LeaderPersonalName);
        table.Action("Null SetLeaderName(StringValue surname, StringValue personalName)",
            static (in c) => OwnSchool.NameLeader(c.Text(0) ?? "", c.Text(1) ?? ""));

        table.Action("Null BackToSchool()", static (in _) => Map.MoveTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID));
        table.Action("Null ModifyAllTravelerAttribute(ChrProperty property, ValueAlterMode how, Value amount)", static (in c) =>
        {
            var property = (CharacterPropertyType)c.Int(0);
            var how = (ValueAlterMode)c.Int(1);
            int amount = c.Int(2);
            foreach (var member in Map.Party)
                member.ChangeAttribute(property, amount, how);
        });
        table.Action("Null ModifyAllTravelerMartialSkillLevel(MartialID skill, ValueAlterMode how, Value levels)", static (in c) =>
        {
            string skill = c.Text(0) ?? "";
            var how = (ValueAlterMode)c.Int(1);
            int levels = c.Int(2);
            foreach (var member in Map.Party)
                member.ChangeMartialSkillLevel(skill, levels, how);
        });
    }
}
