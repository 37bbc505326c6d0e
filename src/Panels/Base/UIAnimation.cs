namespace Songfeng.Panels;

/// <summary>Shows one picture after the other on the image of its node.</summary>
public sealed class UIAnimation : Component, IPanelPart
{
    /// <summary>The pictures' names. These four are set in the panel's file.</summary>
    public List<string> lSprites = [];
    public float fSep = .05f;
    public bool isLoop = true, autoNativeSize = true;

    Dictionary<int, List<Action>> dMovieEvents = [];
    Image? shower;
    float fDelta;

    public int FrameCount => lSprites.Count;

    /// <summary>The frame that shows now.</summary>
    public int curFrame { get; private set; }

    public void RegistMovieEvent(int frame, Action callback)
    {
        if (!dMovieEvents.TryGetValue(frame, out var events))
            dMovieEvents[frame] = events = [];
        events.Add(callback);
    }

    public void UnregistMovieEvent(int frame, Action callback)
    {
        if (dMovieEvents.TryGetValue(frame, out var events))
            events.Remove(callback);
    }

    protected override void OnCopied(CopyMap map) => dMovieEvents = [];

    protected override void OnStart()
    {
        shower = Node.Get<Image>();
        if (isLoop)
            Play(curFrame);
    }

    protected override void OnUpdate()
    {
        if ((fDelta += Clock.Delta) <= fSep)
            return;
        fDelta = 0;
        if (isLoop)
            Play(curFrame + 1);
        else
            PlayOnce(curFrame + 1);
    }

    public void Play(int frame) => Show(frame, autoNativeSize);

    /// <summary>Past the last frame the node is gone, ready to begin anew when it is shown again.</summary>
    public void PlayOnce(int frame)
    {
        if (frame >= FrameCount)
            Node.Active = false;
        Show(frame, true);
    }

    void Show(int frame, bool nativeSize)
    {
        curFrame = frame < FrameCount ? frame : 0;
        if (FrameCount == 0 || shower is null)
            return;
        shower.ChangeTo(lSprites[curFrame]);
        if (nativeSize)
            shower.UseNativeSize();
        if (dMovieEvents.TryGetValue(curFrame, out var events))
            foreach (var callback in events.ToArray())
                callback();
    }
}
