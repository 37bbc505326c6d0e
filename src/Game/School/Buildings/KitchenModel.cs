namespace Songfeng.Game.School;

/// <summary>Mealtimes: whoever is hungry sits down, and a meal takes its time. What is cooked belongs to <see cref="ProduceModel"/>.</summary>
public sealed partial class KitchenModel : Model<KitchenModel, KitchenGameData, KitchenUserData>
{
    const int AfterBreakfast = 7, LastDays = 2;

    public override void InitModel()
    {
        Schedules.AddHandler(new(DispatchType.Dining) { Work = Eat, End = ClearTable });
        EventDispatcher.AddListener(Events.Time.UpdateQuarter, () =>
        {
            if (Time.GameDateTime is { Hours: AfterBreakfast, Quarters: 0 })
                CountHungry();
        });
        EventDispatcher.AddListener(Events.Time.OnDayChanged,
            () => (UserData.FedYesterday, UserData.FedToday) = (UserData.FedToday, 0));
    }

    /// <summary>So many the dishes of yesterday feed for a day.</summary>
    public int FedYesterday => (int)UserData.FedYesterday;

    public void NoteCooked(ItemInfo dish, int amount) => UserData.FedToday += IsFood(dish) ? amount * dish.Ration : 0;

    /// <summary>There is something to cook, and nobody will.</summary>
    public static bool IsDeserted => IsRunningLow && !Schedules.GetFreeHands(DispatchType.Cooking).Any() && CountCookable() > 0;

    /// <summary>
    /// Somebody is hungry. Whoever is out eats what he has with him; when that is gone he comes home, from the woods only
    /// if there is something in the pots.
    /// </summary>
    public void Feed(Character member)
    {
        if ((Forests.TakeFood(member.ID) ?? Stables.TakeFood(member)) is { } packed)
            Serve(member, packed, member.Work!.ScheduleBuildingID);
        else if (member.ChooseFood(fromBackpack: false) is { } food)
        {
            if (Forests.IsOut(member.ID))
                Schedules.UnScheduleChr(member.ID);
            DispatchChrDining(member, food);
        }
    }

    /// <summary>He sits down to one of these from the storehouse.</summary>
    public void DispatchChrDining(Character member, ItemData food)
    {
        int kitchen = Buildings.GetAvailableBuilding(BuildingType.Kitchen) ?? WorkData.Nowhere;
        BuildingModel.Say(kitchen, "Kitchen.Eaten", member.Name, food.GetName());
        Serve(member, Items.TakeOne(food), kitchen);
    }

    /// <summary>Who has had no breakfast is told of, and bears it worse each day.</summary>
    static void CountHungry()
    {
        var members = People.Members.Where(static member => member.IsInSchool).ToList();
        string[] hungry = Starve(members);
        int days = GetDaysOfFood();
        bool runsOut = days <= LastDays;
        if (runsOut && !Instance.UserData.HasRunLow && days > 0 && Time.SlowDown())
            RecordModel.Say(RecordType.System, "Hunger.FewDaysLeft", Texts.GetChineseAmount(days));
        Instance.UserData.HasRunLow = runsOut;
        // Days that fly by are no help to whoever has nothing left, and one line tells it.
        if (hungry.Length > 0 && days == 0 && Time.SlowDown())
            RecordModel.Say(RecordType.System, "Hunger.NothingLeft");
        else if (hungry.Length > 0)
            RecordModel.Say(RecordType.School, hungry.Length == members.Count ? "Hunger.Everybody" : "Hunger.Some", string.Join('、', hungry));
        if (Map.IsTraveling && Starve(Map.Party) is { Length: > 0 } away)
        {
            RecordModel.Say(RecordType.Travel, "Hunger.OnTheWay", string.Join('、', away));
            Modifiers.GetModifierInfoByID(Modifiers.GetStaticModifierID(IDs.Starved))?.TellWhatItDoes();
        }

        // The names of those of them who are hungry.
        static string[] Starve(IEnumerable<Character> people)
        {
            var hungry = people.Where(static one => one.IsHungry).ToList();
            hungry.ForEach(static one => one.AddStaticModifier(IDs.Starved, 2 * TimeModel.MinutesPerDay));
            return [.. hungry.Select(static one => one.Name)];
        }
    }

    /// <summary>What a meal does besides filling the stomach.</summary>
    public void Digest(Character eater, ItemInfo food)
    {
        eater.AddModifier(GameData.MealGradeMood.GetValueOrDefault(food.Grade), TimeModel.MinutesPerDay, 1);
        if (food.GetProperty(ItemProperty.Value) > GameData.PoisoningFoodValue || GameRandom.Value >= GameData.PoisoningProbability)
            return;
        eater.AddInjury(GameData.PoisoningInjuryID, GameRandom.Range(GameData.PoisoningProgressMin, GameData.PoisoningProgressMax));
        if (!Talks.IsSchoolMourning) // his stomach is no joke then
            RecordModel.SayOfToday(RecordType.School, GameData.PoisoningDescID, eater.Name);
    }

    void Serve(Character member, ItemData meal, int buildingID)
    {
        ClearTable(member);
        UserData.EaterDataMap.Add(member.ID, meal.ID);
        People.DispatchChr(member.ID, DispatchType.Dining, buildingID);
        member.Work!.Progress = 0;
        Talks.RememberMeal(member.ID, meal.InfoID);
    }

    float Eat(Character member, float speed)
    {
        float done = member.Work!.Progress + (float)GameData.DiningSpeed / GameData.DiningProgress;
        if (done < .999f)
            return done;
        if (UserData.EaterDataMap.Remove(member.ID, out int id) && Items.GetItemDataByID(id) is { } meal)
        {
            member.Eat(meal);
            Items.RemoveItem(id);
        }
        member.Work.Progress = 0;
        People.RecoverSchedule(member.ID);
        return 0;
    }

    /// <summary>Who is called away hasn't eaten: his meal goes back into the pot, or to what he has with him.</summary>
    void ClearTable(Character member)
    {
        if (!UserData.EaterDataMap.Remove(member.ID, out int id) || Items.GetItemDataByID(id) is not { } meal)
            return;
        if ((Forests.GetWorkData(member.ID)?.FoodList ?? Stables.GetWorkData(member.ID)?.FoodList) is { } packed)
            packed.Insert(0, id);
        else
            Items.AddInventoryItem(meal, meal.Amount);
    }
}
