namespace Songfeng.Game.School;

/// <summary>What scripts ask of the school and do to it, its leader, its money and its party.</summary>
static class SchoolFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Player);
        table.Int("Amount GetMoney()", "How much money the school has.", static (in _) => Items.Money);
        table.Int("Value GetWonAtDice()", "What the player has won at dice in all; below 0 he has lost.", static (in _) => Gambles.Won);
        table.Int("Value GetSpareLoad()", "How much more weight the party can carry.", static (in _) => Items.GetSpareLoad());
        table.Int("Value GetSchoolPrestige()", "How well known the school is.", static (in _) => OwnSchool.GetPrestige());
        table.Int("Value GetSchoolMoral()", "How virtuous the school is.", static (in _) => OwnSchool.Moral);
        table.Int("Value GetDaysOfFood()", "For how many days there is something for everybody to eat, cooked or to be cooked.",
            static (in _) => KitchenModel.GetDaysOfFood());
        table.Int("Amount GetHousedAskerAmount()", "How many of those who want to join would find a bed.",
            static (in _) => Math.Min(OwnSchool.GetEnrollList().Count, SchoolModel.CountFreeHouses()));
        table.Bool("SingleCondition CanMakeBeds(Value newcomers)",
            "Whether so many more could sleep in the school with all houses that may stand, or the research for more could begin today.",
            static (in c) => SchoolModel.CanMakeBeds(c.Int(0)));
        table.Bool("SingleCondition IsAnybodyHurt()", "Whether somebody of the school has a wound or an illness.", static (in _) => OwnSchool.IsAnybodyHurt);
        table.Int("Value BuildingAmount(BuildingInfoID building)", "How many buildings of this type stand finished.",
            static (in c) => Buildings.GetFinished((BuildingType)c.Int(0)).Count);
        table.Int("Value BegunBuildingAmount(BuildingInfoID building)", "How many buildings of this type stand finished or are being built.",
            static (in c) => Buildings.GetBuildingCount((BuildingType)c.Int(0)));
        table.Bool("SingleCondition KnowsHow(TechFlag what)", "Whether research has brought this.", static (in c) => Research.GetFlag(c.Text(0)));
        table.Bool("SingleCondition HasFoundOut()", "Whether research has brought anything that nobody knew on the first day.",
            static (in _) => Research.HasFoundOut);
        table.Bool("SingleCondition IsSown(MapEntityData farm)", "Whether anything grows on the fields of this farm.",
            static (in c) => c.Entity(0) is { } farm && Buildings.GetBuildingByRegionID(farm.LocationID, farm.RegionID) is { } building
                && Farms.GetFields(building.ID).Exists(static field => field.Crop is { Status: not CropState.WaitSeeding }));
        table.Action("Null AddMoney(Amount amount)", "The school gets so much money.", static (in c) => Items.AddMoney(c.Int(0), showMsg: true));
        table.Action("Null BorrowMoney(Amount amount)", "The school is lent so much money: it can spend it, but hasn't earned it.",
            static (in c) => Items.AddMoney(c.Int(0), showMsg: true, isLent: true));
        table.Action("Null ConsumeMoney(Amount amount)", "The school pays so much money. Behind an answer it is its price: who has less can't give it.",
            static (in c) => Items.AddMoney(-c.Int(0), showMsg: true),
            costs: static (price, in c) => price.AddMoney(c.Int(0)));
        table.Action("Null LoseMoney(Amount amount)", "So much money is lost, or all that there is. Nobody is asked whether he has it.",
            static (in c) => Items.AddMoney(-c.Int(0), showMsg: true));
        table.Action("Null ModifySchoolPrestige(ValueAlterMode how, Value amount, BoolValue tell)",
            "The school is known more, less or so much, and the player is told or not.",
            static (in c) =>
                OwnSchool.ChangePrestige(((ValueAlterMode)c.Int(0)).Apply(OwnSchool.GetPrestige(), c.Int(1)) - OwnSchool.GetPrestige(), c.Bool(2)));

        table.Int("Character GetLeader()", "The leader of the school.", static (in _) => People.LeaderChrID);
        table.Text("StringValue GetLeaderSurName()", "The leader's family name.", static (in _) => OwnSchool.UserData.LeaderSurname);
        table.Text("StringValue GetLeaderPersonalName()", "The leader's first name.", static (in _) => OwnSchool.UserData.LeaderPersonalName);
        table.Action("Null SetLeaderName(StringValue surname, StringValue personalName)", "The leader is called so from now on.",
            static (in c) => OwnSchool.NameLeader(c.Text(0) ?? "", c.Text(1) ?? ""));

        table.Action("Null BackToSchool()", "The party finds itself at home, after the hours that the way takes.", static (in _) =>
        {
            Time.Pass(Map.CountMinutesTo(Map.GameData.HomeMapID));
            Map.MoveTo(Map.GameData.HomeMapID, Map.GameData.HomeExitRegionID);
        });
        table.Action("Null ModifyAllTravelerAttribute(ChrProperty property, ValueAlterMode how, Value amount)",
            "Everybody in the party has more, less or so much of a property.",
            static (in c) =>
            {
                var property = (CharacterPropertyType)c.Int(0);
                var how = (ValueAlterMode)c.Int(1);
                int amount = c.Int(2);
                foreach (var member in Map.Party)
                    member.ChangeAttribute(property, amount, how);
            });
        table.Action("Null ModifyAllTravelerMartialSkillLevel(MartialID skill, ValueAlterMode how, Value levels)",
            "Everybody in the party is so many levels better or worse with a skill, or at this one.",
            static (in c) =>
            {
                string skill = c.Text(0) ?? "";
                var how = (ValueAlterMode)c.Int(1);
                int levels = c.Int(2);
                foreach (var member in Map.Party)
                    member.ChangeMartialSkillLevel(skill, levels, how);
            });
    }
}
