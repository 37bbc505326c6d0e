namespace Songfeng.Panels;

/// <summary>Hints to read while something loads: another one every few seconds.</summary>
sealed class TipRotation
{
    const float Each = 4;

    Label label = null!;
    float shown;

    public void Begin(Label on)
    {
        label = on;
        Next();
    }

    public void Go(float seconds)
    {
        if ((shown += seconds) >= Each)
            Next();
    }

    void Next()
    {
        var tips = GlobalManager.Instance.TipsList;
        shown = 0;
        label.Text = tips.Count > 0 ? tips[GameRandom.Range(0, tips.Count)] : "";
    }
}
