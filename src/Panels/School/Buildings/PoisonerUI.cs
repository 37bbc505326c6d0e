namespace Songfeng.Panels;

/// <summary>Who handles the poison: the one who knows most of it, until the player sends another.</summary>
public sealed class PoisonerUI : Component, IPanelPart
{
    Image Face = null!;
    Label CharacterText = null!, KnowledgeText = null!;
    ProgressBar StaminaSlider = null!;
    PoisonBench bench = null!;

    static string Knowledge => Poisons.GameData.PoisonKnowledgeID;

    public Character Person { get; private set; } = null!;

    public int Level => Person.GetKnowledgeLevel(Knowledge);

    public void Init(PanelBase panel, Action changed) => Part.Of(Node)["ChangeBtn"].SetButtonOnClick(() =>
        panel.OpenAbove(Panel.SelectCharacter, bench.AskWho(person =>
        {
            Show(person);
            changed();
        })));

    public void Show(PoisonBench place)
    {
        bench = place;
        Show(place.Best!);
    }

    public void Show(Character person)
    {
        Person = person;
        Face.Sprite = CharacterImageItem.GetPicture(person, head: true);
        CharacterText.Text = person.GetGroupOrName();
        var known = person.GetKnowledgeData(Knowledge);
        KnowledgeText.Text = Texts.FormatTextID("Poison.Skill", $"{known?.Lvl ?? 0}（{(known is null ? 0 : known.Exp * 100 / known.GetRequireExp())}%）");
        StaminaSlider.Set(person.GetStat(CharacterPropertyType.Stamina)!.CurrentValueNormalized);
    }
}
