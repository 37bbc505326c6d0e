using System.Numerics;

namespace Songfeng.Panels;

/// <summary>Those whom the game thanks rise past, line by line. A click or Enter closes it when the last one has come.</summary>
public sealed class PanelThanks : PanelBase
{
    const float Speed = 50, Below = -1000;

    RectNode Content = null!;
    Node Next = null!;
    ItemList PlayerItemList = null!;

    /// <summary>So far it rises until the last line can be read.</summary>
    float end;

    /// <summary>The last one has come.</summary>
    public bool HasThanked => Next.Active;

    protected override void Init()
    {
        PlayerItemList.Init();
        PlayerItemList.Show(Thanks.Players, static (line, name) => line.Text = name);
        Container["bg"].SetButtonOnClick(OnConfirm);
    }

    protected override void Show()
    {
        Sounds.StopAll();
        Sounds.PlayLoginBgm();
        Next.Active = false;
        Content.Position = new(0, Below);
        end = Math.Max(0, PlayerItemList.Node.Get<Column>()!.PreferredHeight - Content.Height);
    }

    protected override void Hide() => Sounds.PlayGameBGM();

    protected override void OnUpdate()
    {
        if (!IsOpen || HasThanked)
            return;
        Content.Position += new Vector2(0, Speed * Clock.Delta);
        Next.Active = Content.Position.Y >= end;
    }

    public override void OnConfirm()
    {
        if (HasThanked)
            Close();
    }

    /// <summary>Nobody is thanked in passing.</summary>
    public override void OnCancel() { }
}
