namespace Songfeng.Game.Stories;

/// <summary>Whom the game thanks when its long story is told.</summary>
public sealed class ThanksModel : ModelBase<ThanksModel>
{
    sealed class ThanksGameData
    {
        public List<string> Players = [];
    }

    ThanksGameData gameData = new();

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<string> Players => gameData.Players;

    public override void LoadGameData() => Tables.LoadGame<ThanksGameData>(FileStem, table => gameData = table);

    public static void OpenThanks() => GlobalManager.Panels.Open(Panel.Thanks);
}
