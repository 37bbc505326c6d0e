using System.Text.RegularExpressions;
using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>What the rules tell, as it is seen.</summary>
partial class PanelBattle
{
    const int MostNext = 6;

    void Hear()
    {
        Listen(Events.Battle.BeginState, Begin);
        Listen(Events.Battle.TakeOver, turn.LetGo);
        Listen(Events.Battle.Shout, (id, word) =>
        {
            if (all.TryGetValue(id, out var who))
                Floating.Say(who.View, word);
        });
        Listen(Events.Battle.ChangeLife, (id, change) =>
        {
            if (all.TryGetValue(id, out var who))
                Floating.Count(who.View, change, who.Entity.Character.GetMaxValue(CharacterPropertyType.HP), isOurs: who.Entity.Team == 0);
        });
        Listen(Events.Battle.AddRecord, line => log.Add(Label.Ink, WithColors(line)));
        Listen(Events.Character.AddModifier, (id, state) =>
        {
            if (Fight.GetEntityByChrID(id) is not null && state.Info?.HasFlag(ModifierFlags.Poison) == true)
                show.Poison();
            ModifiersChanged(id);
        });
        Listen(Events.Character.UpdateModifierStack, (id, _) => ModifiersChanged(id));
        Listen(Events.Character.RemoveModifier, (id, _) => ModifiersChanged(id));
    }

    /// <summary>One sees at once whose side a sentence is about. Somebody may be called like a part of another, or of a tag.</summary>
    string WithColors(string line)
    {
        var sides = new Dictionary<string, int>();
        foreach (var who in all.Values)
            sides.TryAdd(who.Entity.Name, who.Entity.Team);
        string names = string.Join('|', sides.Keys.OrderByDescending(static name => name.Length).Select(Regex.Escape));
        return Regex.Replace(line, "<[^>]*>|" + names,
            found => sides.TryGetValue(found.Value, out int team) ? found.Value.In(team == 0 ? Inks.Teal : Inks.Cinnabar) : found.Value);
    }

    void ModifiersChanged(int chrID)
    {
        CurEntityUI.ModifiersChanged(chrID);
        TargetEntityUI.ModifiersChanged(chrID);
    }

    void SetActing(int id)
    {
        // His card stays until the next one's turn.
        acting = Fight.GetEntityByID(id) ?? acting;
        Field.Acting = all.GetValueOrDefault(id)?.View;
        Field.LookAtAll(asked: acting?.Team == 0 ? Field.Acting : null);
    }

    /// <summary>Who acts next, each on the colour of his side.</summary>
    void ShowNext()
    {
        Fight.Foresee(next, MostNext);
        NextItemList.Show(next, static (cell, entity) =>
        {
            cell["Letter"].Text = entity.Letter;
            cell["Side"].Sprite = $"cell_seal_{Math.Min(entity.Team, 1)}";
            cell["Face"].Sprite = PersonPictures.GetPicture(entity.Character, head: true);
            cell["Face"].Image.Color = PersonPictures.TintOf(entity.Character, SKColors.White);
        });
    }
}
