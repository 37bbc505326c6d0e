namespace Songfeng.Panels;

/// <summary>What the player has chosen in a window and finds there again, however many others he has opened since.</summary>
/// <param name="all">Where it is written down.</param>
/// <param name="usual">Until he has chosen anything.</param>
/// <param name="written">Called after it has been.</param>
sealed class KeptChoice<T>(Func<Dictionary<string, T>> all, string name, T usual, Action? written = null)
{
    public T Value
    {
        get => all().GetValueOrDefault(name, usual);
        set
        {
            if (EqualityComparer<T>.Default.Equals(value, Value))
                return;
            all()[name] = value;
            written?.Invoke();
        }
    }
}

static class KeptChoice
{
    /// <summary>How he likes his windows, whichever game he plays.</summary>
    public static KeptChoice<int> Always(string name, int usual) =>
        new(static () => GlobalUserSettingManager.Setting.Choices, name, usual, GlobalUserSettingManager.Save);

    /// <summary>About people and things of this game, and saved with it.</summary>
    public static KeptChoice<string> InGame(string name) => new(static () => OwnSchool.UserData.Choices, name, "");
}
