namespace Songfeng.Panels;

/// <summary>One saved game in a list: what it says, and what can be done with it.</summary>
static class SlotCell
{
    const int LongestComment = 20;

    static readonly string[] parts = ["GameTime", "Name", "SaveTime", "ClickBtn", "DeleteBtn", "Version", "EditBtn", "Comment"];

    /// <summary>The player's own words, or else what may help his memory.</summary>
    static string Tell(ArchiveSlotData slot) => slot.Comment is { Length: > 0 } note ? note : slot.Memory;

    /// <summary>An empty slot says so, and no more.</summary>
    public static void Fill(Node cell, ArchiveData archive, ArchiveSlotData? slot, bool auto, Action? click, Action delete)
    {
        var row = Part.Of(cell);
        row.SetButtonOnClick(click);
        foreach (string part in parts)
            row[part].Active = slot is not null;
        row["Empty"].Active = slot is null;
        if (slot is null)
            return;
        row["GameTime"].Text = slot.GameTime;
        row["Name"].Text = Texts.FormatTextID("Archive.Slot", Texts.GetChineseNumber(slot.Index + 1));
        row["SaveTime"].Text = slot.SavedHere;
        row["Comment"].Text = Tell(slot);
        row["Version"].Text = $"V{slot.Version}";
        row["ClickBtn"].SetButtonOnClick(click);
        row["DeleteBtn"].SetButtonOnClick(delete);
        row["EditBtn"].Allow(slot.IsDamaged ? "Archive.NoNote" : null);
        row["EditBtn"].SetButtonOnClick(() => UI.Open(Panel.EditString, new()
        {
            Title = Texts.GetText("Comment"),
            Value = slot.Comment ?? "",
            CharacterLimit = LongestComment,
            LineType = FieldLines.WrappedSubmit,
            TrimSpace = true,
            ConfirmAction = text =>
            {
                slot.Comment = text;
                row["Comment"].Text = Tell(slot);
                Archives.SaveSlotData(archive.ID, slot, auto);
            },
        }));
    }
}
