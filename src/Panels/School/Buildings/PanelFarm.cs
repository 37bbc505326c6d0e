using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>The farm: each field as it looks today, and what to know about the chosen one.</summary>
public sealed class PanelFarm : PanelBuilding
{
    public const string FieldPage = "FieldRoot";

    const int Stages = 4;
    const byte Frozen = 128;
    const float GrowSeconds = .5f;

    ItemList FieldList = null!;
    readonly List<int> stages = [];
    int selected;
    CropData? Selected => Farms.GetFields(Building.ID)[selected].Crop;

    /// <summary>How far it is: 0 sown, 4 ripe.</summary>
    public static string GetPicture(CropInfo crop, int stage) => $"plot_{crop.Picture ?? crop.ItemInfoID}_{stage}";

    protected override void Init()
    {
        base.Init();
        FieldList.Init();
        Container["FarmBtn"].SetButtonOnClick(ChooseCrop);
        Container["RemoveCropBtn"].SetButtonOnClick(RemoveCrop);
    }

    protected override void Fill()
    {
        Hints.TryGuide(GuideType.Farm);
        selected = Math.Max(0, Farms.GetFields(Building.ID).FindIndex(static field => field.Crop is null or { Status: CropState.StopGrowing }));
        Listen(Events.Farm.UpdateFieldList, id =>
        {
            if (id != Building.ID)
                return;
            ShowFields();
            ShowRoom();
        });
        Listen(Events.GameUpdate, Grow);
        ShowFields();
    }

    /// <summary>Seeds come and go while nothing happens on the fields.</summary>
    protected internal override void KeepUp()
    {
        base.KeepUp();
        ShowFields();
    }

    void ShowFields()
    {
        var fields = Farms.GetFields(Building.ID);
        stages.Clear();
        FieldList.Show(Enumerable.Range(0, fields.Count), (cell, index) =>
        {
            var crop = fields[index].Crop;
            stages.Add(StageOf(crop));
            cell["Plot"].Image.FadeTo(crop is null ? "plot_bare" : GetPicture(crop.Info, stages[index]), GrowSeconds);
            cell["Plot"].Image.Color = SKColors.White.WithAlpha(crop is { Status: CropState.StopGrowing } ? Frozen : byte.MaxValue);
            cell["Name"].Text = crop?.Info.Product?.GetName() ?? Texts.GetText("Farm.Bare");
            cell["Name"].Label.Color = crop is null ? Inks.Soft : index == selected ? Inks.Cinnabar : Label.Ink;
            bool waits = crop is { ChrID: CropData.None } && (crop.Event is not null || crop.Status != CropState.Growing);
            cell["State"].Text = crop is null ? "" : StateOf(crop);
            cell["State"].Label.Color = waits ? Inks.Cinnabar : Inks.Malachite;
            cell["Warning"].Active = waits;
            cell["Farming"].Active = crop is { ChrID: not CropData.None };
            cell["Mark"].Active = index == selected;
            cell.SetButtonOnClick(() =>
            {
                selected = index;
                ShowFields();
                if (Selected is null)
                    ChooseCrop();
            });
        });
        ShowSelected();
    }

    void Grow()
    {
        var fields = Farms.GetFields(Building.ID);
        for (int i = 0; i < stages.Count; i++)
            if (StageOf(fields[i].Crop) != stages[i])
            {
                ShowFields();
                return;
            }
        ShowProgress();
    }

    void ShowSelected()
    {
        var crop = Selected;
        Container["FarmingText"].Text = crop?.Info.Product?.GetName() ?? Texts.GetText("Farm.Bare");
        Container["StatusText"].Text = crop is null ? "" : StateOf(crop);
        Container["HarvestText"].Text = crop is null
            ? ""
            : Items.GetItemNameWithUnitByInfo(crop.Info.Product!, crop.Harvest > 0 ? crop.Harvest : crop.Info.Yield);
        Container["WorkerText"].Text = crop is null ? "" : People.GetChrByID(crop.ChrID)?.GetGroupOrName() ?? Texts.GetText("Farm.Nobody");
        Container["SeedText"].Text = crop is null ? "" : CountSeeds(crop).ToString();
        Container["About"].Active = crop is not null;
        Container["FarmBtn"].Active = crop is null;
        Container["RemoveCropBtn"].Active = crop is not null;
        ShowProgress();
    }

    void ShowProgress() => Container["ProgressSlider"].Bar.Set(Selected switch
    {
        null or { Status: CropState.WaitSeeding } => 0,
        { Status: CropState.Seeding } crop => crop.WorkProgress / Farms.GameData.WorkThreshold[(int)CropState.Seeding],
        { Status: CropState.Ripe } => 1,
        var crop => crop.GrownTime / crop.Info.GrowTime,
    });

    /// <summary>What has been sown is work and food, so nobody digs it up by a slip of the hand.</summary>
    void RemoveCrop()
    {
        int farm = Building.ID;
        int field = selected;
        if (Selected is not { Status: not CropState.WaitSeeding } crop)
            Farms.RemoveCrop(farm, field);
        else
            UI.Confirm(Texts.FormatTextID("Farm.AskRemove", crop.Info.Product?.GetName()), () =>
            {
                if (Farms.GetFields(farm)[field].Crop == crop)
                    Farms.RemoveCrop(farm, field);
            });
    }

    void ChooseCrop()
    {
        int farm = Building.ID;
        int field = selected;
        UI.Open(Panel.SelectCrop, crop => Farms.Sow(farm, field, crop));
    }

    static string StateOf(CropData crop) => Texts.GetText(crop.Status == CropState.WaitSeeding && CountSeeds(crop) == 0 ? "Farm.NoSeeds"
        : crop.Event?.NameID ?? Farms.GameData.CropStatusNameTable[(int)crop.Status]);

    static int CountSeeds(CropData crop) => Items.GetInventoryItemAmount(crop.Info.SeedID, exceptPoisonedItem: true);

    static int StageOf(CropData? crop) => crop switch
    {
        { Status: CropState.Ripe } => Stages,
        { Status: CropState.Growing or CropState.StopGrowing } => Math.Min(Stages - 1, 1 + (int)(crop.GrownTime / crop.Info.GrowTime * (Stages - 1))),
        _ => 0,
    };
}
