/*
 * Shows the posted bounties as sheets and lets the player follow or drop each by its toggle. Show
 * fills the board once and has Fill run again on the bounty list event, so the cells are always
 * set from Bounties.Posted. A toggle passes its new state to Bounties.Follow and changes its own
 * mark.
 */
namespace Songfeng.Panels;

/// <summary>Who is wanted. A click on a sheet follows him, another lets him go.</summary>
public sealed class PanelBountyBoard : PanelBase
{
    const float Lift = 6;

    /// <summary>In degrees: nobody nails straight.</summary>
    static readonly float[] leans = [-1.1f, .7f, -.5f, 1.2f, -.8f, .9f, -1.3f, .5f, -.6f];

    ItemList BountyItemList = null!;

    protected override void Init() => BountyItemList.Init();

    protected override void Show()
    {
        Listen(Events.Bounty.UpdateBountyList, Fill);
        Fill();
        if (BountyItemList.Count > 0)
            Guides.TryGuide(GuideType.Bounty);
    }

    void Fill()
    {
        BountyItemList.Show(Bounties.Posted, static (cell, bounty) =>
        {
            foreach (var (part, text) in (ReadOnlySpan<(string, string)>)[("LevelText", Bounties.GetLevelText(bounty.Level)), ("NameText", bounty.TargetName),
                ("DescText", Bounties.GetDesc(bounty)), ("DateText", Time.GetShortChineseDate(bounty.StartTime)),
                ("LeftText", Texts.FormatTextID("Errand.Left", TimeModel.GetTimeLeft(bounty.RemainTime)))])
                cell[part].Text = text;
            // A target without entity data, or one that is no CharacterEntity, gets the shade
            // instead of a portrait.
            cell["Face"].Sprite = Entities.GetEntityData(bounty.TargetEntityID) is CharacterEntity wanted
                ? PersonPictures.GetPicture(wanted.Character)
                : "shade_man";
            var sheet = cell["Sheet"].Rect;
            // Taken from the ID, so a sheet keeps its lean when the board is filled again: ID 12
            // gives 12 % 9 = 3, hence 1.2 degrees. IDs must not be negative.
            sheet.Rotation = leans[bounty.ID % leans.Length];
            cell.SetOnPointerEnter((_, _) => sheet.Position = new(0, Lift));
            cell.SetOnPointerExit((_, _) => sheet.Position = default);
            cell["Mark"].Active = bounty.IsTrace;
            // Brings the toggle in line with the stored state; this is display, not a click of the
            // player.
            cell.Toggle.SetQuietly(bounty.IsTrace);
            cell.SetToggleOnValueChanged(on =>
            {
                Bounties.Follow(bounty, on);
                cell["Mark"].Active = on;
            });
        });
        Container["None"].Active = BountyItemList.Count == 0;
    }
}
