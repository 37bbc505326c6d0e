namespace Songfeng.Panels;

public enum PanelType
{
    Window = 0,
    PopUp = 1,
}

/// <summary>How a panel behaves among the others: the attributes of its file's root.</summary>
public sealed class PanelSettings
{
    /// <summary>A closed panel stays alive for the next time.</summary>
    public bool Cacheable = true;

    /// <summary>Panels of higher layers lie above.</summary>
    public int Layer;
    public PanelType Type;

    /// <summary>A pop-up that shuts off what lies below it.</summary>
    public bool BlockUI;

    /// <summary>Part of the frame around the game: never counts as covering another.</summary>
    public bool IsConstantUI;
    public bool StopTime;
    public bool DoFade;

    /// <summary>Closes whenever any panel opens.</summary>
    public bool AutoHide;
    public bool PlayAudio;

    /// <summary>Each time another one opens, and those before stay.</summary>
    public bool Several;

    /// <summary>Somebody waits for the answer: it stays when other panels make way.</summary>
    public bool Asks;

    /// <summary>Its window is as high as what it holds, but at least this; 0 for one that always has its full height.</summary>
    public float Least;

    public bool Set(string attribute, string value)
    {
        switch (attribute)
        {
            case "cacheable": Cacheable = Values.Flag(value); break;
            case "layer": Layer = (int)Values.Number(value); break;
            case "type": Type = Values.Name<PanelType>(value); break;
            case "block": BlockUI = Values.Flag(value); break;
            case "constant": IsConstantUI = Values.Flag(value); break;
            case "stop-time": StopTime = Values.Flag(value); break;
            case "fade": DoFade = Values.Flag(value); break;
            case "auto-hide": AutoHide = Values.Flag(value); break;
            case "sound": PlayAudio = Values.Flag(value); break;
            case "several": Several = Values.Flag(value); break;
            case "asks": Asks = Values.Flag(value); break;
            case "least": Least = Values.Number(value); break;
            default: return false;
        }
        return true;
    }
}
