using System.Text.RegularExpressions;

namespace Songfeng.Panels;

/// <summary>What the rules tell, as it is seen.</summary>
partial class PanelBattle
{
    const float Beside = 28, Loud = 36, Louder = 9;

    void Hear()
    {
        Listen(Events.Battle.BeginState, Begin);
        Listen(Events.Battle.TakeOver, turn.LetGo);
        Listen(Events.Battle.AddHurt0, (id, text) => Rise(id, text));
        Listen(Events.Battle.AddHurt1, (id, text, a) => Rise(id, Texts.Format(text, a), text.Contains('+') ? 0 : a));
        Listen(Events.Battle.AddBesideFloatingText, (id, text) => Rise(id, text, beside: true));
        Listen(Events.Battle.AddRecord, line =>
        {
            RecordRoot.Active = true;
            log.Add(Label.Ink, WithColors(line));
        });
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
            sides.TryAdd(who.Entity.Character.Name, who.Entity.Team);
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
        acting = Fight.GetEntityByID(id) is { Team: 0 } ours ? ours : null;
        Field.Acting = all.GetValueOrDefault(id)?.View;
        CurEntityUI.Node.Active = acting is not null;
        Field.LookAtAll();
    }

    void SetTarget(int id)
    {
        target = Fight.GetEntityByID(id);
        Field.Target = all.GetValueOrDefault(id)?.View;
        TargetEntityUI.Node.Active = target is not null;
    }

    /// <param name="amount">Damage: the more of his life it is, the louder it is told.</param>
    void Rise(int id, string text, int amount = 0, bool beside = false)
    {
        if (all.TryGetValue(id, out var who))
            Floating.Add(who.View, text, beside
                ? Beside
                : Loud + MathF.Round(Math.Min(1, 3f * amount / Math.Max(1, who.Entity.Character.GetMaxValue(CharacterPropertyType.HP))) * 3) * Louder,
                beside);
    }
}
