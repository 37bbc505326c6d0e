namespace Songfeng.Panels;

/// <summary>What the player is to write, and who takes it.</summary>
public sealed class EditStringArgs
{
    public string Title = "", Value = "";
    public FieldLines LineType;
    public required Action<string> ConfirmAction;

    /// <summary>0: as long as he likes.</summary>
    public int CharacterLimit;
    public bool TrimSpace;
}
