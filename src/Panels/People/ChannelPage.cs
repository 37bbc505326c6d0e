/*
 * Shows one channel of Person on a chart of the body and spends his true qi on its points. Refresh
 * lists the channels and hands the current one to ShowChannel, which draws the line, the names and
 * one point in detail. BreakThrough opens points and, if the number of open ones has grown, lets
 * Flow redraw the line step by step. While flow is set, DrawLine holds back the points beyond
 * flowing, so StopFlow has to come before another channel is chosen or more points are opened.
 */
using System.Numerics;

namespace Songfeng.Panels;

/// <summary>The meridians on the body of somebody, and the true qi that opens them point by point.</summary>
public sealed class ChannelPage : SheetPage
{
    /// <summary>
    /// The state becomes part of the picture's name in DrawLine. OnTheBack is added to it, so 0 to
    /// 2 lie in front and 3 to 5 behind: an open point on the back is 5.
    /// </summary>
    const int Closed = 0, Begun = 1, Opened = 2, OnTheBack = 3;
    const int AllPoints = 100;
    const float NamesAt = 398, LineGap = 18, PointTime = .6f, Steps = 8;

    ItemList ChannelItemList = null!, AcupointItemList = null!;
    Image Body = null!, Line = null!, Written = null!;
    Label ZhenqiText = null!, ChannelNameTitleText = null!, ChannelHint = null!, AcupointNameText = null!, AcupointStatusText = null!,
        MissingText = null!, PropertyText = null!;
    Node IsOnFlag = null!;
    ProgressBar Progress = null!;
    /// <summary>
    /// ownChoice is the channel that was picked by hand, or -1 after Begin. Begin leaves
    /// curChannelID as it is, so the same channel stays in view for the next person but no longer
    /// counts as picked, and the button for all points waits for a choice.
    /// </summary>
    int curChannelID, ownChoice;
    Tween? flow;
    /// <summary>
    /// Counted in points reached: at 2.5 two points are lit and the light is halfway from the
    /// second to the third.
    /// </summary>
    float flowing;

    /// <summary>0: the next that will open.</summary>
    int chosenPoint;

    /// <summary>
    /// Looked up anew at each use, so counts taken before and after an opening differ. Whoever has
    /// no data gets the shared empty object, which must only be read.
    /// </summary>
    ChrChannelRootData Meridians => Channels.GetChannelRootData(Person.ID) ?? none;

    static readonly ChrChannelRootData none = new();

    protected internal override void Init()
    {
        ChannelItemList.Init();
        AcupointItemList.Init();
        curChannelID = Channels.GameData.ChannelInfoMap.GetAt(0).Key;
        Container["OpenPointBtn"].SetButtonOnClick(() => BreakThrough(1));
        Container["OpenAllPointsBtn"].SetButtonOnClick(() => BreakThrough(AllPoints));
        Container["OpenAllPointsBtn"].WaitForChoice(() => ownChoice == curChannelID);
        Container["OpenTogetherBtn"].SetButtonOnClick(BreakThroughTogether);
    }

    protected override void Hear(Listening events) => events
        .To(Events.Character.OnChrAcupointChanged, Changed)
        .To(Events.Character.OnEquipChanged, Changed);

    protected override void Begin()
    {
        chosenPoint = 0;
        ownChoice = -1;
        StopFlow();
    }

    protected override void Refresh()
    {
        // Whoever has no look has no chart either, and is shown as a beast with his standing
        // figure.
        bool isBeast = PersonPictures.GetLook(Person) is null;
        Container["Chart"].Active = !isBeast;
        Container["Beast"].Active = isBeast;
        if (isBeast)
            Container["Beast"]["Figure"].Image.ShowFigure(Person, "stand", 2);
        else
            Body.Sprite = $"chart_{PersonPictures.GetLook(Person)}";
        ZhenqiText.Text = ((int)Meridians.Zhenqi).ToString("N0");
        ChannelItemList.Show(Channels.GameData.ChannelInfoMap, (tag, channel) =>
        {
            bool isWhole = Meridians.IsChannelOn(channel.Key), isBegun = channel.Value.AcupointList.Exists(Meridians.IsOn);
            tag["Tag"].Sprite = isWhole ? "ui_tag_known" : isBegun || channel.Key == curChannelID ? "ui_tag" : "ui_tag_locked";
            tag["Name"].Text = channel.Value.Name;
            // A whole channel keeps its colour even when it is chosen; below that, being chosen
            // goes before being begun.
            tag["Name"].Label.Color = isWhole ? Label.Paper : channel.Key == curChannelID ? Inks.Cinnabar : isBegun ? Label.Ink : new(0xFF75695A);
            tag.Toggle.SetQuietly(channel.Key == curChannelID);
            tag.SetOnChosen(() =>
            {
                // The running flow holds on to the old channel and would go on drawing its line
                // over the new one.
                StopFlow();
                curChannelID = ownChoice = channel.Key;
                chosenPoint = 0;
                RefreshNow();
            });
        });
        ShowChannel(Channels.GetChannelInfo(curChannelID)!);
    }

    void ShowChannel(ChrChannelInfo channel)
    {
        // Find gives 0 if no point is closed, so 0 stands for a whole channel and can't be the ID
        // of a point. With the first of three points open, open is 1 and next is the second. Shown
        // is the chosen point, else the next, else the last, so the list must not be empty.
        int open = channel.AcupointList.Count(Meridians.IsOn), next = channel.AcupointList.Find(id => !Meridians.IsOn(id));
        int shown = chosenPoint != 0 ? chosenPoint : next != 0 ? next : channel.AcupointList[^1];
        ChannelNameTitleText.Text = channel.Name;
        Written.Sprite = "written_" + channel.Name;
        IsOnFlag.Active = next == 0;
        ChannelHint.Text = Texts.FormatTextID(open == 0 ? "Channel.NoneOpen" : "Channel.Open", Texts.GetChineseAmount(channel.AcupointList.Count),
            Texts.GetChineseAmount(open));
        DrawLine(channel, next);
        AcupointItemList.Show(channel.AcupointList, (cell, id) => ShowName(cell, id, shown, next));
        ShowPoint(shown, next);
        // The test for 0 comes first because FindMissing needs a real point.
        bool isEnough = next == 0 || Meridians.Zhenqi >= FindMissing(next);
        Container["OpenPointBtn"].Caption = Texts.GetText(isEnough ? "Channel.One" : "Channel.Part");
        // The condition is a function, so true qi and sleep are read afresh whenever it is asked.
        // Only next is fixed, until the following refresh.
        Container["OpenPointBtn"].AllowWhile(() => Say(WhyNotOpen(next)));
        Container["OpenAllPointsBtn"].AllowWhile(() => Say(WhyNotOpen(next) ?? (Meridians.Zhenqi < FindMissing(next) ? "Channel.OnlyPart" : null)));
        foreach (string button in (ReadOnlySpan<string>)["OpenPointBtn", "OpenAllPointsBtn", "OpenTogetherBtn"])
            Container[button].Active = Person.IsJoinedSchool;
        Container["OpenTogetherBtn"].AllowWhile(() => Say(NotManaged ?? Together.WhyNobody(IsReady, "Channel.Everybody.Nobody")));
    }

    static IEnumerable<Character> FindReady() => Together.FindAble(IsReady);

    static bool IsReady(Character member) => Channels.FindOwnChannel(member.ID) is not null;

    void BreakThroughTogether() => Together.Ask("Channel.Everybody.Ask",
        static member => Channels.FindOwnChannel(member.ID) is { } next ? Channels.GetChannelInfo(next)!.Name : null,
        static member => Texts.GetText(Channels.GetChannelRootData(member.ID)?.Zhenqi >= 1 ? "Channel.Everybody.Whole" : "Channel.Everybody.Spent"),
        () =>
        {
            StopFlow();
            // The list is fixed before anybody opens anything, as opening may change who is ready,
            // and the message below counts those who took part.
            var able = FindReady().ToList();
            int opened = able.Sum(static member => Channels.OpenByHimself(member.ID));
            string told = Texts.FormatTextID(opened > 0 ? "Channel.Everybody.Done" : "Channel.Everybody.Part", able.Count, opened);
            UI.ShowFloating(told);
            Records.AddRecord(CustomColor.Normal, told);
            RefreshNow();
        });

    /// <summary>
    /// Only the first reason is told. As a next of 0 is answered here, the caller above gets to
    /// FindMissing only with a real point.
    /// </summary>
    string? WhyNotOpen(int next) => NotManaged
        ?? (next == 0 ? "Channel.AllOpen" : Person.IsSleeping ? "Deed.Asleep" : Meridians.Zhenqi < 1 ? "Channel.NoQi" : null);

    /// <summary>While the qi flows, those that it hasn't reached look closed, and a light goes ahead.</summary>
    void DrawLine(ChrChannelInfo channel, int next)
    {
        var points = new List<string>();
        // Without a flow no point is held back and no light is drawn. At 2.5 the points with index
        // 0 and 1 keep their state, the light is put in halfway before index 2, and from there on
        // open points look closed. Before the first point there is no light, since it has nowhere
        // to come from.
        int reached = flow is null ? int.MaxValue : (int)flowing;
        AcupointInfo? last = null;
        foreach (var (i, id) in channel.AcupointList.Index())
        {
            var point = Channels.GetAcupointInfo(id)!;
            if (i == reached && last is not null)
                Add(float.Lerp(last.X, point.X, flowing - reached), float.Lerp(last.Y, point.Y, flowing - reached), Opened, point.Behind);
            Add(point.X, point.Y, Meridians.IsOn(id) && i < reached ? Opened : id == next ? Begun : Closed, point.Behind);
            last = point;
        }
        Line.ChangeTo("channel_" + string.Join('_', points));

        void Add(float x, float y, int state, bool isBehind) => points.Add($"{(int)x}-{(int)y}-{state + (isBehind ? OnTheBack : 0)}");
    }

    /// <summary>From the points that were open to those that are now.</summary>
    void Flow(int from, int to)
    {
        var channel = Channels.GetChannelInfo(curChannelID)!;
        // Set before the tween starts, so that the refresh in BreakThrough still draws the old
        // line. The time grows with the number of points, three of them taking 1.8, which keeps
        // the light at one speed.
        flowing = from;
        flow = Tweens.To(() => flowing, value =>
        {
            // A few steps are enough for a light, and each is a picture.
            float step = MathF.Floor(value * Steps) / Steps;
            // A value of 2.3 becomes 2.25, and further values up to 2.375 are passed over, so no
            // picture is made twice.
            if (step == flowing)
                return;
            flowing = step;
            DrawLine(channel, channel.AcupointList.Find(id => !Meridians.IsOn(id)));
        }, to, PointTime * (to - from), Node).With(Ease.Linear).OnCompleted(() =>
        {
            // Must be cleared before the refresh, or DrawLine would still hold points back.
            flow = null;
            RefreshNow();
        });
        flow.Play();
    }

    void StopFlow()
    {
        flow?.Kill();
        flow = null;
    }

    /// <summary>The names stand in a column beside the body, each at the height of its point.</summary>
    void ShowName(Part cell, int id, int shown, int next)
    {
        var point = Channels.GetAcupointInfo(id)!;
        cell.Rect.Position = new Vector2(0, -point.Y);
        var rule = cell["Rule"].Rect;
        rule.Position = new(point.X + LineGap, 0);
        // The rule ends 6 short of the names: for a point at 200 it begins at 218 and is 174 wide,
        // up to 392.
        rule.Width = NamesAt - point.X - LineGap - 6;
        cell["Ring"].Rect.Position = new(point.X, 0);
        cell["Ring"].Active = id == shown;
        cell["Name"].Text = point.Name;
        cell["Name"].Label.Color = id == shown ? Inks.Cinnabar : Meridians.IsOn(id) ? Inks.Indigo : Inks.Soft;
        cell["NameBtn"].SetButtonOnClick(() =>
        {
            // Choosing the next point stores 0, so the choice moves on when that point opens; any
            // other stays chosen by its ID.
            chosenPoint = id == next ? 0 : id;
            RefreshNow();
        });
    }

    /// <summary>So much true qi until this point opens.</summary>
    int FindMissing(int id) => Channels.GetAcupointInfo(id)!.TotalProgress - Meridians.AcupointDataMap.GetValueOrDefault(id).Progress;

    void ShowPoint(int id, int next)
    {
        var point = Channels.GetAcupointInfo(id)!;
        // A point without an entry gives the default value, read as shut and without progress.
        var state = Meridians.AcupointDataMap.GetValueOrDefault(id);
        int missing = FindMissing(id);
        AcupointNameText.Text = point.Name;
        AcupointStatusText.Text = Texts.GetText(state.IsOn ? "Channel.IsOpen" : "Channel.Shut");
        Progress.Node.Active = !state.IsOn;
        Progress.Set(state.Progress, point.TotalProgress);
        Container["AcupointProgressText"].Text = state.IsOn ? "" : $"{state.Progress}/{point.TotalProgress}";
        MissingText.Text = state.IsOn || id != next
            ? ""
            : Texts.FormatTextID("Channel.Missing", missing, Texts.GetText(Meridians.Zhenqi >= missing ? "Channel.Enough" : "Channel.NotEnough"));
        PropertyText.Text = string.Join('　', point.Properties.Select(property => property.GetDetail()));
    }

    int CountOpen() => Channels.GetChannelInfo(curChannelID)!.AcupointList.Count(Meridians.IsOn);

    /// <summary>
    /// Counts the open points before and after, since true qi may only fill a part of a point; then
    /// nothing flows and just the progress changes. The refresh comes after Flow has begun,
    /// otherwise the line would appear finished for a moment before the light sets out.
    /// </summary>
    void BreakThrough(int points)
    {
        StopFlow();
        chosenPoint = 0;
        int before = CountOpen();
        Channels.BreakAcupoint(Person.ID, curChannelID, points);
        if (CountOpen() > before)
            Flow(before, CountOpen());
        RefreshNow();
    }
}
