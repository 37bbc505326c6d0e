namespace Songfeng.Panels;

/// <summary>The great schools: who leads them, where he was seen last, and how well they are known.</summary>
partial class PanelMainHall
{
    ItemList Schools = null!;
    string? mSelectedFamilyID;

    void InitSchools() => Schools.Init();

    void ShowSchools()
    {
        var all = AllianceModel.Instance.GetSchools().ToList();
        mSelectedFamilyID ??= all.FirstOrDefault()?.ID;
        Schools.Show(all, (cell, school) =>
        {
            cell["Text"]!.Text!.Text = school.GetName();
            cell.Toggle!.SetQuietly(school.ID == mSelectedFamilyID);
            cell.SetToggleOnValueChanged(on =>
            {
                if (on)
                    ShowSchool(school);
            });
        });
        if (AllianceModel.Instance.GetAllianceInfo(mSelectedFamilyID) is { } chosen)
            ShowSchool(chosen);
    }

    void ShowSchool(AllianceInfo school)
    {
        mSelectedFamilyID = school.ID;
        var leader = AllianceModel.Instance.FindLeader(school);
        Container["FamilyName"]!.Text!.Text = school.GetName();
        Container["FamilyDesc"]!.Text!.Text = school.GetDesc();
        Container["LeaderText"]!.Text!.Text = leader?.Character?.Name ?? "";
        Container["LeaderPosText"]!.Text!.Text = leader is null ? LocalizationManager.Instance.GetText(ConstText.Unknown) : MapEntityModel.Instance.GetPlaceName(leader.TargetID);
        Container["PrestigeText"]!.Text!.Text = AllianceModel.Instance.GetPrestigeInfo(school.Prestige).GetName();
    }
}
