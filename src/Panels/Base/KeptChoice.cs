namespace Songfeng.Panels;

/// <summary>What the player has chosen in a window and finds there again, however many others he has opened since.</summary>
/// <param name="usual">Until he has chosen anything.</param>
sealed class KeptChoice(string name, int usual)
{
    static Dictionary<string, int> All => GlobalUserSettingManager.Setting.Choices;

    public int Value
    {
        get => All.GetValueOrDefault(name, usual);
        set
        {
            if (value == Value)
                return;
            All[name] = value;
            GlobalUserSettingManager.Save();
        }
    }
}
