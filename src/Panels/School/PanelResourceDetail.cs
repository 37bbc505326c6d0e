namespace Songfeng.Panels;

/// <summary>What makes up a number on the bar at the upper edge.</summary>
public sealed class PanelResourceDetail : PanelBase<ResourceType>
{
    Label TitleText = null!;
    ItemList InfoList = null!;
    ResourceType resource;

    protected override void Init() => InfoList.Init();

    protected override void Show(ResourceType about)
    {
        resource = about;
        KeepUp();
        PlaceBesidePointer(0);
    }

    protected internal override void KeepUp()
    {
        TitleText.Text = Texts.GetText($"Resource.{resource}");
        InfoList.Clear();
        if (resource == ResourceType.Money)
        {
            Add("Resource.Most", "Money.Sum", ItemModel.MostMoney);
            Add("Resource.Stock", "Money.Sum", Items.Money);
            Add("Resource.Wealth", "Money.Sum", OwnSchool.GetAllWealth());
            if (Agencies.DailyWages is > 0 and var wages)
                Add("Resource.EscortWages", "Money.Sum", wages);
        }
        else
            AddThings();
    }

    /// <summary>Food by its grade, everything else by its kind, and the sum.</summary>
    void AddThings()
    {
        var amounts = new OrderedDictionary<string, (int Amount, string Unit)>();
        foreach (var item in Items.GetResourceItems(resource))
        {
            var (name, unit) = resource == ResourceType.Food ? (Texts.GetText($"Resource.Food{item.Info!.Grade}"), Texts.GetText("Resource.Portion"))
                : (item.Info!.GetName(), Items.GetUnitName(item.Info));
            amounts[name] = (amounts.GetValueOrDefault(name).Amount + item.Amount, unit);
        }
        foreach (var (name, (amount, unit)) in amounts)
            AddRow(name, $"{amount:N0}{unit}");
        if (amounts.Count != 1)
        {
            string unit = amounts.Values.Select(static kind => kind.Unit).Distinct().ToArray() is [var only] ? only : Texts.GetText("Resource.Portion");
            AddRow(Texts.GetText("Resource.Stock"), $"{amounts.Values.Sum(static kind => kind.Amount):N0}{unit}");
        }
        if (resource != ResourceType.Food)
            AddUses();
        else
        {
            Add("Resource.Meals", "Resource.Bowls", KitchenModel.CountMeals() + KitchenModel.CountCookable());
            if (Farms.CountKeptSeeds() is > 0 and var seeds)
                Add("Resource.Seeds", "Resource.Portions", seeds);
            Add("Resource.Mouths", "Resource.OfMouths", People.GetPlayerChrIDList().Count);
            Add("Resource.CookedYesterday", "Resource.OfMouths", Kitchens.FedYesterday);
            Add("Resource.GrownADay", "Resource.OfMouths", Farms.CountFedByCrops());
            Add("Resource.DaysOfFood", "Main.DaysOfFood", KitchenModel.GetDaysOfFood());
        }
    }

    /// <summary>What the rooms take of it by themselves, and how much they are to make.</summary>
    void AddUses()
    {
        foreach (var product in Produce.GetRivals(used => Items.ItemInfoMap[used].GetProperty(ItemProperty.ResourceType) == (int)resource))
            AddRow(Texts.FormatTextID("Resource.MadeInto", Items.ItemInfoMap[product.Recipe.ItemInfoID].GetName()),
                PanelProduce.TellPlan(product) + PanelProduce.TellAmount(product));
    }

    void Add(string textID, string unit, int amount) => AddRow(Texts.GetText(textID), Texts.FormatTextID(unit, amount));

    void AddRow(string name, string value)
    {
        var cell = InfoList.AddRow();
        cell["Name"].Text = name;
        cell["Value"].Text = value;
    }
}
