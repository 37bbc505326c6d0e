/*
 * Lists the members who are injured or poisoned, with their ailments and the time left, and tells
 * which medicine is in stock. Fill gathers them into the shared list sick and then tells the item
 * list how many there are; FillRow draws a row from one of them. KeepUp repeats the whole Fill, so
 * the rows follow the healing without any events.
 */
namespace Songfeng.Panels;

/// <summary>The clinic: the first of the sick lie in its two beds, and all of them are listed, with what ails them and how long.</summary>
public sealed class PanelClinic : PanelBuilding
{
    /// <summary>
    /// The item list reads this through the function given in Init, so Fill empties and refills the
    /// same list, and does so before it sets the count.
    /// </summary>
    readonly List<Character> sick = [];
    ItemList Sick = null!;

    protected override void Init()
    {
        base.Init();
        Workers.Beds[0] = new(-29, -97);
        Workers.Beds[3] = new(59, -97);
        Sick.Init(() => sick, FillRow);
    }

    protected override void Fill()
    {
        sick.Clear();
        sick.AddRange(People.Members.Where(static member => member.InjuryMap.Count > 0 || member.PoisonList.Count > 0));
        Sick.SetDynamicTotalCount(sick.Count);
        Container["NobodySick"].Active = sick.Count == 0;
        // Poisoned stock isn't counted, and kinds with nothing left are dropped; if none remains,
        // the text is empty and the warning takes its place.
        string stored = string.Join('　', Clinics.GameData.MedicineEffectValueMap.Keys
            .Select(static kind => (Items.ItemInfoMap[kind], Amount: Items.GetInventoryItemAmount(kind, exceptPoisonedItem: true)))
            .Where(static medicine => medicine.Amount > 0).Select(static medicine => $"{medicine.Item1.GetName()} {medicine.Amount}"));
        Container["Medicine"].Text = stored.Length > 0 ? Texts.FormatTextID("Clinic.Medicine", stored) : Texts.GetText("Clinic.NoMedicine");
        Container["Medicine"].Label.Color = stored.Length > 0 ? Inks.Soft : Inks.Cinnabar;
    }

    /// <summary>
    /// Fill can be repeated because it registers no listeners here.
    /// </summary>
    protected internal override void KeepUp()
    {
        base.KeepUp();
        Fill();
    }

    void FillRow(Part row, Character member)
    {
        // Poisons that GetPoison doesn't find are dropped.
        var poisons = member.PoisonList.Select(Poisons.GetPoison).OfType<Poison>().ToList();
        row["Head"].Sprite = PersonPictures.GetPicture(member, head: true);
        row["Name"].Text = member.GetGroupOrName();
        row["Ails"].Text = string.Join('　', member.InjuryMap.Values.Select(static hurt => $"{hurt.GetBrief()} {hurt.GetStatusText()}")
            .Concat(poisons.Select(static poison => $"{InjuryData.Describe(poison.Effect?.GetName(), poison.Progress)} {poison.GetStatusText()}")));
        int vigour = member.GetCurrentValue(CharacterPropertyType.Vigour);
        // One entry for each injury and poison, null where it won't heal. A treated poison takes
        // its progress divided by its speed: 30 at 0.5 a minute gives 60.
        var minutes = member.InjuryMap.Values.Select(hurt => hurt.GetMinutesToHeal(vigour, ClinicModel.GetRecoverBonus(member.Work)))
            // A poison that nobody treats only grows.
            .Concat(poisons.Select(poison => poison.Status != InjuryStatus.Untreated && member.GetPoisonRecoverSpeed(poison) is > 0 and var speed
                ? (int)(poison.Progress / speed) : (int?)null)).ToList();
        // A single null is enough for "never"; otherwise the slowest ailment decides. An empty
        // list passes too, and its missing maximum counts as 0 minutes. Adding 1 after the
        // division by quarters keeps the duration from being zero.
        bool heals = minutes.TrueForAll(static left => left is not null);
        // Whoever has got well since the list was made is in it for a moment more.
        row["Left"].Text = !heals ? Texts.GetText("Clinic.NeverHeals")
            : Texts.FormatTextID("Clinic.Left", TimeModel.GetRoughDuration((minutes.Max() ?? 0) / TimeModel.MinutesPerQuarter + 1));
        row["Left"].Label.Color = heals ? Inks.Malachite : Inks.Cinnabar;
        // The IDs are collected at the click, so the details get the list as it is then.
        row.SetButtonOnClick(() => UI.Open(Panel.CharacterDetailWithList,
            new([.. sick.Select(static one => one.ID)], member.ID, CharacterDetailUIType.Normal, PanelCharacterDetailWithList.Things)));
    }
}
