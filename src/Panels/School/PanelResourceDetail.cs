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
            if (Items.Money > ItemModel.MostMoney / 10)
                Add("Resource.Most", ItemModel.MostMoney);
            Add("Resource.Stock", Items.Money);
            Add("Resource.Wealth", OwnSchool.GetAllWealth());
            if (Agencies.DailyWages is > 0 and var wages)
                Add("Resource.EscortWages", wages);
        }
        else
            AddThings();
    }

    /// <summary>Food by its grade, everything else by its kind, and the sum.</summary>
    void AddThings()
    {
        var amounts = new OrderedDictionary<string, int>();
        int sum = 0;
        foreach (var item in Items.GetResourceItems(resource))
        {
            string name = resource != ResourceType.Food ? item.Info!.GetName()
                : Texts.GetText($"Resource.Food{item.Info!.Grade}");
            amounts[name] = amounts.GetValueOrDefault(name) + item.Amount;
            sum += item.Amount;
        }
        foreach (var (name, amount) in amounts)
            AddRow(name, amount);
        if (amounts.Count != 1)
            Add("Resource.Stock", sum);
        if (resource != ResourceType.Food)
            AddUses();
        else
        {
            Add("Resource.Meals", KitchenModel.CountMeals() + KitchenModel.CountCookable());
            if (Farms.CountKeptSeeds() is > 0 and var seeds)
                Add("Resource.Seeds", seeds);
            foreach (var (row, mouths) in (ReadOnlySpan<(string, int)>)[("Resource.Mouths", People.GetPlayerChrIDList().Count),
                ("Resource.CookedYesterday", Kitchens.FedYesterday), ("Resource.GrownADay", Farms.CountFedByCrops())])
                AddRow(Texts.GetText(row), Texts.FormatTextID("Resource.OfMouths", mouths));
            AddRow(Texts.GetText("Resource.DaysOfFood"), Texts.FormatTextID("Main.DaysOfFood", KitchenModel.GetDaysOfFood()));
        }
    }

    /// <summary>What the rooms take of it by themselves, and how much they are to make.</summary>
    void AddUses()
    {
        foreach (var product in Produce.GetRivals(used => Items.ItemInfoMap[used].GetProperty(ItemProperty.ResourceType) == (int)resource))
            AddRow(Texts.FormatTextID("Resource.MadeInto", Items.ItemInfoMap[product.Recipe.ItemInfoID].GetName()),
                PanelProduce.TellPlan(product) + PanelProduce.TellAmount(product));
    }

    void Add(string textID, int amount) => AddRow(Texts.GetText(textID), amount);

    void AddRow(string name, int amount) => AddRow(name, amount.ToString("N0"));

    void AddRow(string name, string value)
    {
        var cell = InfoList.AddRow();
        cell["Name"].Text = name;
        cell["Value"].Text = value;
    }
}
