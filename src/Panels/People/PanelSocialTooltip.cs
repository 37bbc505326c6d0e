namespace Songfeng.Panels;

public sealed record SocialTooltipArgs(Character Person, Character Other);

/// <summary>What two people think of each other, in numbers, and where the other one is.</summary>
public sealed class PanelSocialTooltip : PanelBase<SocialTooltipArgs>
{
    protected override void Init() => Node.Add<Button>().Click.Add(OnCancel);

    /// <summary>Who is looked at, and whom he knows.</summary>
    protected override void Show(SocialTooltipArgs both)
    {
        var (person, other) = both;
        Container["ChrNameText"].Text = other.Name;
        Container["PositionText"].Text = Entities.GetPlaceName(other.ID) is { Length: > 0 } place ? place : Texts.GetText("Word.Unknown");
        Tell("Self", person, other);
        Tell("Target", other, person);
        PlaceBesidePointer(0);
        UI.AddBlocker(this, Close);
    }

    void Tell(string side, Character of, Character about)
    {
        var feelings = Ties.GetSocialData(of.ID);
        Set("Favor", "Contact.Favour", feelings.GetImpression(about.ID) * 100 / ChrRelation.MostImpression);
        Set("Hatred", "Contact.Hatred", feelings.GetHatred(about.ID));

        void Set(string feeling, string caption, int percent)
        {
            Container[side + feeling + "Name"].Text = Texts.FormatTextID(caption, about.Name);
            var bar = Container[side + feeling + "Text"];
            bar.Bar.Set(percent, 100);
            bar["Numbers"].Text = $"{percent}%";
        }
    }
}
