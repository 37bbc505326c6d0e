namespace Songfeng.Panels;

/// <summary>A place at home where people build something, or clear it away. What is there already, or still, has its colour.</summary>
public abstract class PanelSite<T> : PanelBase<T>
{
    const float PictureHeight = 320;

    Image Ground = null!, Plan = null!, House = null!;
    RectNode Stands = null!;
    Label TitleText = null!, StateText = null!;
    ProgressBar Progress = null!;

    protected BuildingPeople Workers = null!;

    /// <summary>How much of the picture has its colour, 0 to 1.</summary>
    protected abstract float Coloured { get; }

    protected abstract float Done { get; }

    /// <summary>There is no bar where nobody has been told to work.</summary>
    protected virtual bool IsBegun => true;

    protected abstract string State { get; }

    protected abstract void ShowPeople();

    protected override void Init() => Workers.Init();

    /// <summary>The player has gone on to another one.</summary>
    protected sealed override void Refresh(T site)
    {
        StopListening();
        Show(site);
    }

    protected void ShowSite(string title, string picture)
    {
        TitleText.Text = title;
        Plan.Sprite = picture;
        House.Sprite = picture;
        Ground.Sprite = RegionLook.HomeLand;
        ShowPeople();
        ShowProgress();
        Listen(Events.GameUpdate, ShowProgress);
        Listen(Events.Character.UpdateDispatch, _ => ShowPeople());
        Listen(Events.Character.UpdateProgress, Workers.UpdateProgress);
    }

    void ShowProgress()
    {
        Stands.Height = MathF.Round(PictureHeight * Coloured);
        Progress.Node.Active = IsBegun;
        Progress.Set(Done);
        StateText.Text = State;
    }
}
