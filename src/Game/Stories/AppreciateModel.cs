namespace Songfeng.Game.Stories;

/// <summary>Whom the game thanks when its long story is told.</summary>
public sealed class AppreciateModel : ModelBase<AppreciateModel>
{
    sealed class AppreciateGameData
    {
        public List<string> Players = [];
    }

    AppreciateGameData gameData = new();

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<string> Players => gameData.Players;

    public override void LoadGameData() => Tables.LoadGame<AppreciateGameData>(FileStem, table => gameData = table);

    public static void OpenAppreciate() => GlobalManager.Panels.Open(Panel.Appreciate);
}
