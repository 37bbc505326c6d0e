/*
 * Shows who handles the poison, with face, practice and stamina, and lets the player pick another.
 * Show with a bench settles on a person and passes it to Show with a character, which sets Person
 * and redraws. The owning panel calls Init first, then Show, and KeepUp from its own; changed
 * tells it to mix anew.
 */
namespace Songfeng.Panels;

/// <summary>Who handles the poison: the one who knows most of it, until the player sends another.</summary>
public sealed class PoisonerUI : Component, IPanelPart
{
    Image Face = null!;
    Label CharacterText = null!, KnowledgeText = null!;
    ProgressBar StaminaSlider = null!;
    PoisonBench bench = null!;
    PanelBase panel = null!;
    Action changed = null!;

    static string Knowledge => Poisons.GameData.PoisonKnowledgeID;

    public Character Person { get; private set; } = null!;

    public int Level => Person.GetKnowledgeLevel(Knowledge);

    /// <summary>
    /// Static, so the benches share one choice; it holds the ID as text.
    /// </summary>
    static KeptChoice<string> Chosen { get; } = KeptChoice.InGame("Poisoner");

    public void Init(PanelBase panel, Action changed)
    {
        this.panel = panel;
        this.changed = changed;
        Part.Of(Node)["ChangeBtn"].SetButtonOnClick(() =>
            panel.OpenAbove(Panel.SelectCharacter, bench.AskWho(person =>
            {
                Chosen.Value = person.ID.ToString();
                Show(person);
                changed();
            })));
    }

    /// <summary>Whoever has gone leaves it to the next; without one there is nothing to do here.</summary>
    public void KeepUp()
    {
        if (bench.Best is null)
        {
            panel.Close();
            return;
        }
        var before = Person;
        // Chooses anew, so somebody no longer able is replaced; changed is called just when that
        // gave another person.
        Show(bench);
        if (Person != before)
            changed();
    }

    public void Show(PoisonBench place)
    {
        bench = place;
        var able = place.FindAble().ToList();
        // The kept choice wins while that person is able, else the first one does. The list must
        // not be empty, or able[0] throws.
        Show(able.Find(static one => one.ID.ToString() == Chosen.Value) ?? able[0]);
    }

    public void Show(Character person)
    {
        Person = person;
        Face.Sprite = PersonPictures.GetPicture(person, head: true);
        CharacterText.Text = person.GetGroupOrName();
        var known = person.GetKnowledgeData(Knowledge);
        // Progress is in percent: 30 of 120 gives 25. Without any knowledge data both numbers are
        // 0.
        KnowledgeText.Text = Texts.FormatTextID("Poison.Practice", known?.Lvl ?? 0, known is null ? 0 : known.Exp * 100 / known.GetRequireExp());
        StaminaSlider.Set(person.GetStat(CharacterPropertyType.Stamina)!.CurrentValueNormalized);
    }
}
