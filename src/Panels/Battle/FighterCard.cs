using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>Somebody who fights: his face, what he has left and what has befallen him.</summary>
public sealed class FighterCard : Component, IPanelPart
{
    const int MostModifiers = 14;

    /// <summary>Many of them overlap.</summary>
    const float RowWidth = 464, ModifierWidth = 42, Gap = 6;

    Image Face = null!, MaxHPImage = null!;
    Label ChrNameText = null!, Role = null!;
    ProgressBar HPBar = null!, MPBar = null!, SPBar = null!;
    ItemList ModifierItemList = null!;
    Character? shown;
    bool changed;

    public void Init()
    {
        ModifierItemList.Init();
        Part.Of(Node)["SPBar"].ToolTip.Explain(Texts.GetText("Battle.Spirit.Desc"));
    }

    /// <summary>To be called again whenever something may have changed; it writes only what has.</summary>
    public void Show(BattleEntity fighter, bool isActing)
    {
        var character = fighter.Character;
        Role.Text = Texts.GetText(isActing ? "Battle.Acting" : "Battle.Target");
        if (shown != character || changed)
            ShowPerson(fighter);
        var life = character.GetStat(CharacterPropertyType.HP)!;
        var force = character.GetStat(CharacterPropertyType.MP)!;
        HPBar.Set(life.CurrentValue, life.MaxValue);
        MaxHPImage.Fill = (float)life.EffectiveMaxValue / Math.Max(1, life.MaxValue);
        MPBar.Set(force.CurrentValue, force.MaxValue);
        SPBar.Set(fighter.SP, Battles.GameData.SPMax);
    }

    /// <summary>Between two fights a lot can happen to him that nobody tells here.</summary>
    public void Forget() => shown = null;

    /// <summary>Somebody has caught or lost a state.</summary>
    public void ModifiersChanged(int chrID) => changed |= shown?.ID == chrID;

    void ShowPerson(BattleEntity fighter)
    {
        var character = fighter.Character;
        shown = character;
        changed = false;
        ChrNameText.Text = fighter.Name;
        Face.Sprite = PersonPictures.GetPicture(character, head: true);
        Face.Color = PersonPictures.TintOf(character, SKColors.White);
        Modifier[] states = [.. character.ModifierIDMap.Values.SelectMany(static ids => ids).Select(Modifiers.GetModifier).OfType<Modifier>()
            .Where(static modifier => modifier.Info is { } info && !info.HasFlag(ModifierFlags.HideInBattle)).Take(MostModifiers)];
        ModifierItemList.Node.Get<BoxLayout>()!.Spacing = new(Math.Min(Gap, (RowWidth - ModifierWidth * states.Length) / Math.Max(1, states.Length - 1)));
        ModifierItemList.Show(states, static (cell, modifier) =>
        {
            cell["Image"].Sprite = modifier.Info!.TextureName;
            cell["StackText"].Text = modifier.Stack > 1 ? modifier.Stack.ToString() : "";
            cell.ToolTip.Init(Panel.ModifierInfo, modifier);
        });
    }
}
