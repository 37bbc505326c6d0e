using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// The fields of all farms in one valley, each as it looks today. At the left stands what can be sown: whoever has chosen something
/// there strokes over the fields that shall have it.
/// </summary>
public sealed class PanelFarm : PanelBuilding
{
    public const string FieldPage = "FieldRoot";

    const int Stages = 4, LeastInRow = 3;
    const byte Frozen = 128;

    /// <summary>Of soil at night, as dark as the land around it.</summary>
    static readonly SKColor moonlight = new(0xFF8A90B2);

    const float GrowSeconds = .5f, Pale = .5f;

    /// <summary>The part of the valley that is for fields, the gaps between them, and what is written below each.</summary>
    const float Left = 12, Wide = 950, Foot = 756, Apart = 18, Words = 42;

    /// <summary>Above few fields there is room for a hut.</summary>
    const float Meadow = 370;

    ItemList FieldList = null!, Crops = null!;
    Toggle Dig = null!;
    Label SumText = null!;
    readonly List<(int Farm, int Index, FieldData Field)> fields = [];
    readonly List<int> stages = [];

    /// <summary>Over which the player strokes; the fields are written anew meanwhile.</summary>
    readonly HashSet<int> touched = [];
    CropInfo? chosen;
    bool hasChanged;

    static SKColor Light => RegionLook.Hour == RegionLook.Night ? moonlight : RegionLook.TintOf(RegionLook.Light);

    /// <summary>How far it is: 0 sown, 4 ripe.</summary>
    public static string GetPicture(CropInfo crop, int stage) => $"plot_{crop.Picture ?? crop.ItemInfoID}_{stage}";

    protected override void Init()
    {
        base.Init();
        FieldList.Init();
        Crops.Init();
        Dig.ValueChanged.Set(_ => Choose(null));
        Container["AllBareBtn"].SetButtonOnClick(() => Tend([.. Enumerable.Range(0, fields.Count).Where(index => fields[index].Field.Crop is null)]));
        var stroke = Stroke.Over(Container["Valley"].Node);
        stroke.Moved = frame => Touch(frame);
        stroke.Done = frame =>
        {
            Touch(frame);
            int[] meant = [.. touched];
            touched.Clear();
            Tend(meant);
        };
    }

    protected override void Fill()
    {
        Guides.TryGuide(GuideType.Farm);
        Listen(Events.Farm.UpdateFieldList, _ => hasChanged = true);
        Listen(Events.GameUpdate, Grow);
        touched.Clear();
        Dig.SetQuietly(false);
        Choose(null);
    }

    /// <summary>The valley needs the whole sheet.</summary>
    protected override void OnTurned(Node page) => Container["RoomRoot"].Active = page.Name != FieldPage;

    /// <summary>Seeds come and go while nothing happens on the fields.</summary>
    protected internal override void KeepUp()
    {
        base.KeepUp();
        ShowAll();
    }

    /// <summary>However many fields have changed, they are written once a frame.</summary>
    protected override void OnUpdate()
    {
        if (hasChanged)
            ShowAll();
    }

    /// <summary>Whoever has chosen the same once more has nothing chosen.</summary>
    void Choose(CropInfo? crop)
    {
        chosen = crop;
        if (crop is not null)
            Dig.SetQuietly(false);
        ShowAll();
    }

    void ShowAll()
    {
        hasChanged = false;
        fields.Clear();
        foreach (var farm in Buildings.GetFinished(BuildingType.Farm))
            fields.AddRange(Farms.GetFields(farm.ID).Select((field, index) => (farm.ID, index, field)));
        Container["Land"].Sprite = "scene_country" + RegionLook.InSeason + RegionLook.Light;
        Container["Hut"].Sprite = RegionLook.Outdoors("front_reedhouse") + RegionLook.Light;
        ShowCrops();
        ShowFields();
        ShowSum();
    }

    /// <summary>What ripens now comes first.</summary>
    void ShowCrops() => Crops.Show(Farms.GameData.CropInfoMap.Values.OrderByDescending(static crop => crop.Ripens), (row, crop) =>
    {
        PanelSelectCrop.Describe(row, crop);
        row.CanvasGroup.Alpha = crop.Ripens ? 1 : Pale;
        row.Toggle.SetQuietly(crop == chosen);
        row.SetToggleOnValueChanged(on => Choose(on ? crop : null));
    });

    void ShowFields()
    {
        stages.Clear();
        int inRow = Math.Max(LeastInRow, (int)MathF.Ceiling(MathF.Sqrt(fields.Count)));
        float width = MathF.Floor(Wide / inRow), plot = width - Apart, height = plot / 2 + Words;
        float top = Foot - (fields.Count + inRow - 1) / inRow * height;
        Container["Meadow"].Active = top > Meadow;
        FieldList.Show(fields.Index(), (cell, one) =>
        {
            var (index, (_, _, field)) = one;
            cell.Rect.PlaceAt(Left + index % inRow * width, top + index / inRow * height, width, height);
            cell["Plot"].Rect.PlaceAt(Apart / 2, 0, plot, plot / 2);
            stages.Add(StageOf(field.Crop));
            ShowField(cell, field.Crop, stages[index]);
            cell["Mark"].Active = touched.Contains(index);
            cell.SetButtonOnClick(() => Tend([index]));
        });
    }

    static void ShowField(Part cell, CropData? crop, int stage)
    {
        cell["Plot"].Image.FadeTo(crop is null ? "plot_bare" : GetPicture(crop.Info, stage), GrowSeconds);
        cell["Plot"].Image.Color = Light.WithAlpha(crop is { Status: CropState.StopGrowing } ? Frozen : byte.MaxValue);
        cell["Name"].Text = crop?.Info.Product?.GetName() ?? Texts.GetText("Farm.Bare");
        cell["Name"].Label.Color = crop is null ? Inks.Soft : Label.Ink;
        cell["State"].Text = crop is null || IsGrowing(crop) ? "" : StateOf(crop);
        cell["State"].Label.Color = IsTrouble(crop) ? Inks.Cinnabar : Inks.Malachite;
        var worker = crop is null ? null : People.GetChrByID(crop.ChrID);
        cell["Worker"].Active = worker is not null;
        if (worker is not null)
        {
            cell["Worker"]["Face"].Sprite = PersonPictures.GetPicture(worker, head: true);
            cell["Worker"].SetButtonOnClick(() => UI.Open(Panel.CharacterDetailWithList, new([worker.ID], worker.ID)));
        }
        cell["Next"].Active = crop is not null && crop.Info != crop.Chosen;
        if (crop is not null)
            cell["Next"]["Coming"].Sprite = GetPicture(crop.Chosen, Stages);
        cell.ToolTip.Explain(crop is null ? null : string.Join('\n', Tell(crop, worker)));
    }

    static IEnumerable<string> Tell(CropData crop, Character? worker)
    {
        yield return $"{crop.Info.Product?.GetName()}　{StateOf(crop)}";
        yield return Line("Farm.Brings", Farms.TellHarvest(crop.Harvest > 0 ? crop.Harvest : crop.Info.Yield) + Items.GetUnitName(crop.Info.Product!));
        if (crop.Status is CropState.Growing or CropState.StopGrowing)
            yield return Line("Farm.Grown", $"{100 * crop.GrownTime / crop.Info.GrowTime:0}%");
        yield return Line("Farm.Worker", worker?.GetGroupOrName() ?? Texts.GetText(IsGrowing(crop) ? "Farm.Grows" : "Farm.Nobody"));
        if (crop.Info != crop.Chosen)
            yield return Line("Farm.Next", crop.Chosen.Product?.GetName());

        static string Line(string what, string? value) => $"{Texts.GetText(what)}　{value}";
    }

    /// <summary>Why what is chosen for a field now, or this, isn't sown today; empty if it is.</summary>
    public static string TellDelay(CropInfo? crop = null) => Schedules.WhyNobody(DispatchType.Cultivate)
        ?? (crop?.Seeds == 0 ? Texts.GetText("Farm.Meanwhile")
            : Farms.GetDaysBehind() is > 1 and var days ? Texts.FormatTextID("Farm.Behind", days) : "");

    /// <summary>What grows in the valley, or what a stroke over it does now.</summary>
    void ShowSum()
    {
        string? name = chosen?.Product?.GetName();
        var kinds = fields.Select(static one => one.Field.Crop?.Info.Product?.GetName() ?? Texts.GetText("Farm.Bare")).GroupBy(static kind => kind)
            .OrderByDescending(static kind => kind.Count()).Select(static kind => $"{kind.Key}{kind.Count()}");
        SumText.Text = Dig.IsOn ? Texts.GetText("Farm.HowToClear")
            : name is not null ? string.Join('\n', new[] { Texts.FormatTextID("Farm.HowToSow", name), TellDelay(chosen) }.Where(static line => line != ""))
            : Texts.FormatTextID("Farm.Sum", fields.Count, string.Join('，', kinds));
        Container["AllBareBtn"].Caption = Texts.FormatTextID("Farm.AllBare", name);
        Container["AllBareBtn"].Allow(chosen is null ? "Farm.ChooseFirst" : fields.Exists(static one => one.Field.Crop is null) ? null : "Farm.NoneBare");
    }

    void Grow()
    {
        for (int i = 0; i < stages.Count; i++)
            hasChanged |= StageOf(fields[i].Field.Crop) != stages[i];
    }

    void Touch(SKRect frame)
    {
        touched.Clear();
        for (int i = 0; i < fields.Count; i++)
        {
            bool isMeant = FieldList.Row(i)["Plot"].Rect.CanvasBox.IntersectsWith(frame);
            FieldList.Row(i)["Mark"].Active = isMeant;
            if (isMeant)
                touched.Add(i);
        }
    }

    /// <summary>They get what is chosen at the left. Whoever hasn't chosen anything is asked what shall grow there.</summary>
    void Tend(int[] meant)
    {
        hasChanged = true;
        if (meant.Length == 0)
            return;
        if (Dig.IsOn)
            Clear(meant);
        else if (chosen is not null)
            Sow(meant, chosen);
        else
            UI.Open(Panel.SelectCrop, crop =>
            {
                bool isSown = Sow(meant, crop);
                if (isSown)
                    Choose(crop);
                return isSown;
            });
    }

    bool Sow(int[] meant, CropInfo crop) => Array.TrueForAll(meant, index => Farms.Plan(fields[index].Farm, fields[index].Index, crop));

    /// <summary>What has been sown is work and food, so nobody digs it up by a slip of the hand.</summary>
    void Clear(int[] meant)
    {
        var all = meant.Select(index => (fields[index].Farm, fields[index].Index, fields[index].Field.Crop)).ToList();
        var standing = all.Where(static one => one.Crop is { Status: not CropState.WaitSeeding }).Select(static one => one.Crop!.Info.Product?.GetName());
        if (string.Join('、', standing.Distinct()) is { Length: > 0 } names)
            UI.Confirm(Texts.FormatTextID("Farm.AskRemove", names), Remove);
        else
            Remove();

        void Remove()
        {
            foreach (var (farm, index, crop) in all)
                if (crop is not null && Farms.GetFields(farm)[index].Crop == crop)
                    Farms.RemoveCrop(farm, index);
        }
    }

    static string StateOf(CropData crop) => Texts.GetText(HasNoSeeds(crop) ? "Farm.NoSeeds"
        : crop.Event?.NameID ?? Farms.GameData.CropStatusNameTable[(int)crop.Status]);

    /// <summary>By itself: nobody has to do anything.</summary>
    static bool IsGrowing(CropData crop) => crop is { Status: CropState.Growing, Event: null };

    /// <summary>Whoever waits for somebody who sows has nothing to worry about.</summary>
    static bool IsTrouble(CropData? crop) => crop is { ChrID: CropData.None } && (crop.Event is not null || HasNoSeeds(crop));

    static bool HasNoSeeds(CropData crop) => crop is { Status: CropState.WaitSeeding, Info.Seeds: 0 };

    static int StageOf(CropData? crop) => crop switch
    {
        { Status: CropState.Ripe } => Stages,
        { Status: CropState.Growing or CropState.StopGrowing } => Math.Min(Stages - 1, 1 + (int)(crop.GrownTime / crop.Info.GrowTime * (Stages - 1))),
        _ => 0,
    };
}
