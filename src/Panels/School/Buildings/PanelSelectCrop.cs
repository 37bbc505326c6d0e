namespace Songfeng.Panels;

/// <summary>What to sow: the fields as they will look one day, those that grow now first.</summary>
public sealed class PanelSelectCrop : PanelBase<Func<CropInfo, bool>>
{
    const int Ripe = 4;
    const float Pale = .5f;

    ItemList CropList = null!;
    Func<CropInfo, bool> choose = null!;

    protected override void Init() => CropList.Init();

    protected override void Show(Func<CropInfo, bool> sow)
    {
        choose = sow;
        Container["About"].Text = Texts.FormatTextID("Farm.Now", Texts.GetText($"Farm.Season{(int)Time.Season}")) + PanelFarm.TellDelay();
        CropList.Show(Farms.GameData.CropInfoMap.Values.OrderByDescending(static crop => crop.Ripens), (cell, crop) =>
        {
            Describe(cell, crop);
            cell.CanvasGroup.Alpha = crop.Ripens ? 1 : Pale;
            cell.SetButtonOnClick(() =>
            {
                if (choose(crop))
                    Close();
            });
        });
    }

    /// <summary>
    /// When it grows, what comes of it, and whether there are seeds, on a card or in a row. What doesn't grow now can't be chosen; what the
    /// cold would catch can, and so can what waits for seeds, but nobody sees a green field there.
    /// </summary>
    public static void Describe(Part cell, CropInfo crop)
    {
        int seeds = crop.Seeds;
        cell["Plot"].Sprite = seeds == 0 ? "plot_bare" : PanelFarm.GetPicture(crop, Ripe);
        cell["Name"].Text = crop.Product!.GetName();
        cell["Harvest"].Text = Texts.FormatTextID("Farm.Harvest", Farms.TellHarvest(crop.Yield), Items.GetUnitName(crop.Product));
        cell["GrowTime"].Text = Texts.FormatTextID("Farm.Days", (crop.MinutesToRipen + TimeModel.MinutesPerDay - 1) / TimeModel.MinutesPerDay);
        cell["Inventory"].Text = seeds == 0 ? Texts.GetText("Farm.NoSeeds") : Texts.FormatTextID("Farm.Seeds", seeds);
        cell["Inventory"].Label.Color = seeds == 0 ? Inks.Cinnabar : Inks.Soft;
        cell.ToolTip.Explain(() => TellMissingSeed(crop) ?? TellLateness(crop));
        cell["Season"].Text = crop.SeasonFlags.Contains(false)
            ? string.Concat(Enumerable.Range(0, 4).Select(season => crop.CanGrowIn((Season)season)
                ? Texts.GetText($"Farm.Season{season}").In(season == (int)Time.Season ? Inks.Cinnabar : Inks.Malachite)
                : "　"))
            : Texts.GetText("Farm.AllYear").In(Inks.Cinnabar);
        cell.AllowSaying(crop.Grows ? null
            : Texts.FormatTextID("Farm.WrongSeason", crop.Product!.GetName()) + Texts.GetLines("Farm.Again")[FindNextSeason(crop)]);
    }

    /// <summary>The next in which it grows, after this one.</summary>
    static int FindNextSeason(CropInfo crop) =>
        Enumerable.Range(1, crop.SeasonFlags.Count).Select(static later => ((int)Time.Season + later) % 4).First(season => crop.SeasonFlags[season]);

    /// <summary>What becomes of it if it is sown today; null if it ripens.</summary>
    static string? TellLateness(CropInfo crop) => crop.Ripens ? null
        : Texts.FormatTextID("Farm.TooLate", crop.Product!.GetName()) + Texts.GetLines("Farm.GoesOn")[FindNextSeason(crop)];

    /// <summary>Who sells it, and what becomes of the field until then; null if there is some.</summary>
    static string? TellMissingSeed(CropInfo crop) => crop.Seeds > 0 ? null
        : TipAdvice.TellSeller(Items.ItemInfoMap[crop.SeedID]) + '\n' + Texts.GetText("Farm.Meanwhile");
}
