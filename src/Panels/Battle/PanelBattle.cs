using SkiaSharp;

namespace Songfeng.Panels;

/// <summary>
/// A fight on the screen. The rules fight it in seconds and tell what happens; here it is seen and heard, and the player says what
/// his people do.
/// </summary>
public sealed partial class PanelBattle : PanelBase
{
    const int MostLines = 50;

    /// <summary>So long whoever has left the last fight to itself can take this one into his own hands.</summary>
    const float FirstLook = 1.2f;

    /// <summary>The sheet on which the fight is told has room for so much text, for more only if one blow needs it, and for a rim.</summary>
    const float Text = 186, MostText = 262, Rim = 40;

    /// <summary>Whoever points at it wants to know what has happened before: then it is so much longer.</summary>
    const float Looked = 540;

    /// <summary>Whoever only waits says so little: the blow before him stays.</summary>
    const float Brief = 80;

    /// <summary>So much is left of the sheet over cells that can be chosen: one reads it, and sees that they are there.</summary>
    const float OverCells = .35f;

    static readonly float[] paces = [1.35f, 2.7f, 6];

    BattleField Field = null!;
    Billboards Boards = null!;
    FloatingTexts Floating = null!;
    FighterCard CurEntityUI = null!, TargetEntityUI = null!;
    ItemList RecordItemList = null!, MoveItemList = null!, CommonActionUIList = null!, NextItemList = null!;
    ScrollView MsgScrollRect = null!;
    RectNode RecordRoot = null!;
    Label TitleText = null!;
    Node TopRoot = null!, CommandRoot = null!, CancelGO = null!, AimHint = null!;
    FightShow show = null!;
    PlayerTurn turn = null!;
    LineLog log = null!;
    BattleEntity? acting;
    IDisposable? asked;
    readonly List<BattleEntity> next = [];
    readonly KeptChoice<int> pace = KeptChoice.Always("BattlePace", 0);
    float shown;

    protected override void Init()
    {
        foreach (var list in (ReadOnlySpan<ItemList>)[Boards.Node.Get<ItemList>()!, RecordItemList, MoveItemList, CommonActionUIList, NextItemList])
            list.Init();
        CurEntityUI.Init();
        TargetEntityUI.Init();
        Boards.Field = Floating.Field = Field;
        show = new(Field);
        log = new(MsgScrollRect, RecordItemList, MostLines);
        turn = new(Field, Boards);
        turn.Changed += ShowChoice;
        Field.Clicked += turn.Click;
        Container["AttackAction"].SetButtonOnClick(() => turn.Choose(null, null));
        Container["AttackAction"].ToolTip.Explain(Texts.GetText("Battle.Attack.Desc"));
        Container["AttackAction"].ToolTip.Spared = CommonActionUIList.Rect;
        Container["CancelBtn"].SetButtonOnClick(turn.Cancel);
        Container["AutoToggle"].SetToggleOnValueChanged(static on => Fight.AutoBattle = on);
        Container["SpeedBtn"].SetButtonOnClick(() => SetPace((pace.Value + 1) % paces.Length));
        Container["CharacterBtn"].SetButtonOnClick(ShowEverybody);
        Container["ExitBtn"].SetButtonOnClick(AskToLeave);
    }

    protected override void Show()
    {
        TitleText.Text = Texts.GetText($"Battle.Type.{Fight.BattleData!.Type}");
        Field.Background = BattleField.GroundOf(Fight.BattleData);
        Field.Houses.Show(Fight.BattleData);
        Field.Weather = Fight.BattleData.Type == BattleType.Invade ? RegionLook.SkyOver(RegionLook.Gate) : RegionLook.Sky;
        log.Clear();
        foreach (var entity in Fight.Entities)
        {
            var view = Field.Enter(entity.ID, PersonPictures.GetFighter(entity.Character), entity.GridPos, entity.Forward == EntityForward.Right);
            view.Figure.Color = PersonPictures.TintOf(entity.Character, view.Figure.Color);
            all.Add(entity.ID, new(entity, view));
            Boards.Add(entity, view);
        }
        Field.LookAtAll(atOnce: true);
        ShowNext();
        acting = null;
        CurEntityUI.Forget();
        TargetEntityUI.Forget();
        CommandRoot.Active = CancelGO.Active = AimHint.Active = CurEntityUI.Node.Active = TargetEntityUI.Node.Active = false;
        Container["AutoToggle"].Toggle.SetQuietly(Fight.AutoBattle);
        SetPace(Math.Clamp(pace.Value, 0, paces.Length - 1));
        Hear();
        EventSystem.KeyDown += StepBack;
        PlayMusic();
        sinceOver = shown = 0;
    }

    void PlayMusic()
    {
        var music = Music.GameData;
        Sounds.PauseGameBGM();
        if (Fight.Entities is [{ Character.IsHuman: true }, { Character.IsHuman: true }])
            Sounds.PlayMusic(music.Duel, loop: true);
        else
            Sounds.PlayMusic(music.BattleStart, loop: false, () =>
            {
                if (IsOpen)
                    Sounds.PlayMusic(music.BattleLoop, loop: true);
            });
    }

    protected override void Hide()
    {
        EventSystem.KeyDown -= StepBack;
        LetGo();
        turn.End();
        Floating.Clear();
        Boards.Clear();
        Field.Clear();
        all.Clear();
        Sounds.PlayGameBGM();
    }

    /// <summary>Nobody leaves a fight with a key, but he can think again. What lies above it has been closed by the same one.</summary>
    void StepBack(InputEvent e)
    {
        if (e.Key == Key.Escape && UI.GetTopPopUp() is null && !UI.IsSurprised(e.Key))
            turn.Cancel();
    }

    protected override void OnUpdate()
    {
        if (!IsOpen)
            return;
        shown += Clock.UnscaledDelta;
        // Nobody is struck while the player reads something or is asked.
        if (UI.GetTopPopUp() is { Settings.BlockUI: true } and not PanelBattleOver || Fight.AutoBattle && shown < FirstLook)
            asked ??= Clock.Stops.Take();
        else
            LetGo();
        AwaitEnd();
        // It gathers high over whom it is for, and so do the numbers.
        TopRoot.Active = !Field.GreatMove.IsShowing;
        Boards.Node.Active = !Field.GreatMove.IsWritten && !UI.IsOpen(Panel.BattleOver);
        RecordRoot.Active = RecordItemList.Count > 0 && !Field.GreatMove.IsShowing && !UI.IsOpen(Panel.BattleOver);
        ShowMoves();
        ShowCard(CurEntityUI, acting is { Team: 0 } ? acting : null);
        // Whoever of the others acts is named where they are.
        ShowCard(TargetEntityUI, acting is { Team: not 0 } ? acting : Field.Target is { } target ? all[target.ID].Entity : null);
        if (EventSystem.IsOver(Field.Node))
            turn.PointAt(EventSystem.Point);
    }

    void ShowCard(FighterCard card, BattleEntity? who)
    {
        card.Node.Active = who is not null && !Field.GreatMove.IsShowing;
        if (card.Node.Active)
            card.Show(who!, who == acting);
    }

    protected override void OnLateUpdate()
    {
        // The sheet is as long as what has been told, and begins where a blow begins: else one wouldn't read who has struck whom.
        float height = Rim + Math.Min(Told(isLookedAt: false), MostText);
        var box = RecordRoot.CanvasBox;
        bool isPointedAt = box.Contains(EventSystem.Point.X, EventSystem.Point.Y);
        box.Top = box.Bottom - height;
        // What has happened can be read until the player reaches for cells that lie under it.
        var sheet = RecordRoot.GetOrAdd<Group>();
        sheet.BlocksPointer = !Field.IsAnyLitIn(box);
        sheet.Alpha = sheet.BlocksPointer || !isPointedAt ? 1 : 0;
        RecordRoot.Get<Image>()!.Color = SKColors.White.WithAlpha((byte)(byte.MaxValue * (sheet.BlocksPointer ? 1 : OverCells)));
        RecordRoot.Height = sheet.BlocksPointer && isPointedAt ? Math.Max(height, Rim + Told(isLookedAt: true)) : height;
        log.Follow();
    }

    /// <summary>How high the last lines are for which there is room.</summary>
    float Told(bool isLookedAt)
    {
        float text = 0;
        for (int i = RecordItemList.Count - 1; i >= 0; i--)
        {
            float more = text + RecordItemList.Row(i).Rect.Height, room = isLookedAt ? Looked : text <= Brief ? MostText : Text;
            if (text > 0 && more > room)
                break;
            text = more;
        }
        return text;
    }

    void LetGo()
    {
        asked?.Dispose();
        asked = null;
    }

    void SetPace(int index)
    {
        pace.Value = index;
        Field.Pace = paces[index];
        Container["SpeedBtn"].Caption = Texts.GetText($"Battle.Speed{index + 1}");
    }

    void ShowEverybody()
    {
        var everybody = Fight.Entities.Select(static entity => entity.Character.ID).ToList();
        UI.Open(Panel.CharacterDetailWithList, new(everybody, everybody[0], CharacterDetailUIType.ReadOnly));
    }

    /// <summary>Who comes back finds himself before this fight. If it can't be saved and he stays, it goes on.</summary>
    static void AskToLeave() => UI.Confirm(Texts.GetText("Battle.AskLeave"),
        static () => GlobalManager.Instance.SaveAndLeave(static () => GlobalManager.Instance.EndGame(showPrompt: false)));
}
