/*
 * Draws the wine jars of one building with the details of the chosen jar, and passes the player's
 * orders on to WineWorkshops. The buttons are bound once in Init; Fill runs again for each
 * building the panel turns to, resets the choice and starts listening. ShowFields redraws the jars
 * and goes on to ShowSelected, which ends in ShowProgress, while a game update calls ShowProgress
 * alone. The panel's only state is the index of the chosen jar, through which the details, the
 * toggle and both orders find their jar.
 */
namespace Songfeng.Panels;

/// <summary>The cellar: each jar as it looks today, and what to know about the chosen one.</summary>
public sealed class PanelWineWorkshop : PanelBuilding
{
    /// <summary>
    /// Picked by the number of the WineStatus, so the order here must follow that enum. A jar
    /// without wine takes the picture of Idle.
    /// </summary>
    static readonly string[] jars = ["waiting", "brewing", "ripening", "done", "empty"];

    ItemList FieldList = null!;
    int selected;
    /// <summary>
    /// Looked up anew at each use, so it follows both the index and the building; it needs an index
    /// that exists in this building.
    /// </summary>
    WineFieldData Selected => WineWorkshops.GetFields(Building.ID)[selected];

    protected override void Init()
    {
        base.Init();
        FieldList.Init();
        Container["FarmBtn"].SetButtonOnClick(ChooseWine);
        Container["RemoveCropBtn"].SetButtonOnClick(PourOut);
        Container["RepeatToggle"].SetToggleOnValueChanged(on =>
        {
            Selected.Cyclic = on;
            ShowFields();
        });
    }

    protected override void Fill()
    {
        // Must come before the first ShowFields: an index kept from the last building may not
        // exist in this one.
        selected = 0;
        Listen(Events.WineWorkshop.UpdateFieldList, id =>
        {
            if (id == Building.ID)
                ShowFields();
        });
        // TroubleWith asks what the recipe lacks, so a change in the stores can raise or settle a
        // warning.
        Listen(Events.Inventory.OnInventoryChanged, _ => ShowFields());
        Listen(Events.GameUpdate, ShowProgress);
        ShowFields();
    }

    void ShowFields()
    {
        FieldList.Show(Enumerable.Range(0, WineWorkshops.GetFields(Building.ID).Count), (cell, index) =>
        {
            var jar = WineWorkshops.GetFields(Building.ID)[index];
            string? trouble = TroubleWith(jar);
            cell["Jar"].Sprite = "vat_" + jars[(int)(jar.Wine?.Status ?? WineStatus.Idle)];
            cell["Name"].Text = jar.Wine?.Product.GetName() ?? Texts.GetText("Cellar.Empty");
            // An empty jar stays soft even when chosen; then only the mark tells it apart.
            cell["Name"].Label.Color = jar.Wine is null ? Inks.Soft : index == selected ? Inks.Cinnabar : Label.Ink;
            cell["State"].Text = trouble ?? StateOf(jar.Wine);
            cell["State"].Label.Color = trouble is null ? Inks.Soft : Inks.Cinnabar;
            cell["warning"].Active = trouble is not null;
            cell["repeat"].Active = jar is { Cyclic: true, Wine: not null };
            cell["Mark"].Active = index == selected;
            cell.SetButtonOnClick(() =>
            {
                selected = index;
                ShowFields();
                // An empty jar leads straight to the choice of wine, unless there is a reason why
                // nothing can be chosen; ShowSelected puts that reason into the About text.
                if (Selected.Wine is null && PanelSelectRecipe.WhyEmpty(RecipeType.Wine) is null)
                    ChooseWine();
            });
        });
        ShowSelected();
    }

    void ShowSelected()
    {
        var wine = Selected.Wine;
        Container["ProductNameText"].Text = wine?.Product.GetName() ?? Texts.GetText("Cellar.Empty");
        Container["HarvestText"].Text = wine is null ? "" : Texts.FormatTextID("Cellar.Yield", ProduceModel.CountMade(wine.Recipe));
        Container["RepeatToggle"].Toggle.SetQuietly(Selected.Cyclic);
        // A wine that is Idle also leaves the jar free: it can be filled again, yet name, yield,
        // toggle and slider remain, since they only ask whether there is a wine.
        bool isFree = wine is null or { Status: WineStatus.Idle };
        Container["FarmBtn"].Active = isFree;
        Container["FarmBtn"].Allow(PanelSelectRecipe.WhyEmpty(RecipeType.Wine));
        Container["RemoveCropBtn"].Active = !isFree;
        Container["About"].Active = wine is null;
        Container["About"].Text = Texts.GetText(PanelSelectRecipe.WhyEmpty(RecipeType.Wine) ?? "Cellar.Ask");
        Container["RepeatToggle"].Active = wine is not null;
        Container["ProgressSlider"].Active = wine is not null;
        ShowProgress();
    }

    void ShowProgress()
    {
        var wine = Selected.Wine;
        Container["ProgressSlider"].Bar.Set(wine is null ? 0 : WineWorkshops.GetProgress(wine));
        // Fermenting wine tells the days left, rounded up, so 1.2 days read as 2. Otherwise
        // trouble goes before the plain state.
        Container["StatusText"].Text = wine is not { Status: WineStatus.InTheFermentation } ? TroubleWith(Selected) ?? StateOf(wine)
            : StateOf(wine) + "　" + Texts.FormatTextID("Cellar.Left", MathF.Ceiling(WineWorkshops.GetMinutesLeft(Building.ID, wine) / TimeModel.MinutesPerDay));
    }

    /// <summary>Why nobody begins it.</summary>
    string? TroubleWith(WineFieldData jar)
    {
        if (jar is not { IsAwaited: true, Wine: { } wine })
            return null;
        if (PanelProduce.TellLacks(wine.Recipe, Building.ID) is { } lacks)
            return lacks;
        // Somebody without a schedule doesn't count, as null isn't true. If nobody is set to make
        // wine the answer is NobodyMay, if some are but none has the skill NobodyCan, and one
        // skilled brewer is enough for null.
        var brewers = People.GetPlayerChrIDList().Where(static id => Schedules.GetScheduleData(id)?.IsOn(DispatchType.MakeWine) == true);
        return !brewers.Any() ? Texts.GetText("Cellar.NobodyMay")
            : brewers.Any(id => ProduceModel.IsSkilled(People.GetChrByID(id)!, wine.Recipe)) ? null : Texts.GetText("Cellar.NobodyCan");
    }

    static string StateOf(WineData? wine) => wine is null ? "" : Texts.GetText(WineWorkshops.GameData.StatusNameTable[(int)wine.Status]);

    void ChooseWine()
    {
        // Held fast here, because the recipe is chosen later, when another jar or building may be
        // showing.
        int cellar = Building.ID;
        int jar = selected;
        UI.Open(Panel.SelectRecipe, new(RecipeType.Wine, recipe => WineWorkshops.SetWine(cellar, jar, recipe.ID)));
    }

    /// <summary>Nothing is lost before the grain is in the jar.</summary>
    void PourOut()
    {
        int cellar = Building.ID;
        int jar = selected;
        // There is a wine here, because the button shows only while the jar isn't free.
        var wine = Selected.Wine!;
        if (wine.Status == WineStatus.WaitForProduction)
            WineWorkshops.RemoveWine(cellar, jar);
        else
            UI.Confirm(Texts.FormatTextID("Cellar.Sure", wine.Product.GetName()), () =>
            {
                // The jar may have changed while the question stood open; only the wine that was
                // asked about is poured out.
                if (WineWorkshops.GetFields(cellar)[jar].Wine == wine)
                    WineWorkshops.RemoveWine(cellar, jar);
            });
    }
}
