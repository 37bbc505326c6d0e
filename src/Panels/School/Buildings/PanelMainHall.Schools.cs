/*
 * Lists the schools and shows the selected one with its leader, its relations and the gift it
 * wants. ShowSchools fills the list and hands the selected school to ShowSchool. It runs again
 * after a click and from KeepUp, and is passed to the gift panel as its callback, so list and
 * details are drawn anew together. Between calls only selectedFamilyID is remembered.
 */
namespace Songfeng.Panels;

/// <summary>The great schools: who leads them, where he was seen last, and how well they are known.</summary>
partial class PanelMainHall
{
    public const string SchoolsPage = "FamilyRoot";

    ItemList Schools = null!;
    string? selectedFamilyID;

    void InitSchools() => Schools.Init();

    void ShowSchools()
    {
        var all = Alliances.GetSchools().ToList();
        // Only a missing choice is replaced by the first school, so the one last looked at stays
        // chosen when the panel is filled again.
        selectedFamilyID ??= all.FirstOrDefault()?.ID;
        Schools.Show(all, (cell, school) =>
        {
            var relation = Alliances.GetRelationInfo(OwnSchool.GetAllianceRelation(school.ID));
            cell["Text"].Text = school.GetName();
            cell["Relation"].Text = relation.GetName();
            cell["Relation"].Label.Color = relation.Level switch { < 0 => Inks.Cinnabar, > 0 => Inks.Malachite, _ => Inks.Soft };
            // Set quietly, since the callback below runs ShowSchools, which comes back to this
            // line.
            cell.Toggle.SetQuietly(school.ID == selectedFamilyID);
            cell.SetOnChosen(() =>
            {
                selectedFamilyID = school.ID;
                ShowSchools();
            });
        });
        if (Alliances.GetAllianceInfo(selectedFamilyID) is { } chosen)
            ShowSchool(chosen);
    }

    /// <summary>Whom a school holds dear, or can't stand.</summary>
    static string TellOthers(string textID, AllianceInfo school, Predicate<int> isMeant)
    {
        // The school itself is left out. If no other fits, the result is empty rather than a
        // heading without names.
        var meant = Alliances.GetSchools().Where(other =>
            other != school && isMeant(Alliances.GetRelationInfo(Alliances.GetRelation(school.ID, other.ID)).Level));
        return string.Join('、', meant.Select(static other => other.GetName())) is { Length: > 0 } names ? Texts.FormatTextID(textID, names) : "";
    }

    /// <summary>How it gets on with each of the others.</summary>
    static string TellAll(AllianceInfo school) => string.Join('\n', Alliances.GetSchools().Where(other => other != school)
        .Select(other => $"{other.GetName()}：{Alliances.GetRelationInfo(Alliances.GetRelation(school.ID, other.ID)).GetName()}"));

    void ShowSchool(AllianceInfo school)
    {
        foreach (string part in (ReadOnlySpan<string>)["FamilyName", "FamilyFriends", "FamilyFoes"])
            Container[part].ToolTip.Explain(() => TellAll(school));
        // Friends need a level of 2 or more and foes one below 0, so schools at 0 and 1 are in
        // neither text; the tooltip tells of them.
        Container["FamilyFriends"].Text = TellOthers("Hall.Friends", school, static level => level > 1);
        Container["FamilyFoes"].Text = TellOthers("Hall.Foes", school, static level => level < 0);
        var leader = Alliances.FindLeader(school);
        Container["FamilyName"].Text = school.GetName();
        Container["FamilyDesc"].Text = school.GetDesc();
        // When FindLeader gives nobody, the name is looked up through the school's LeaderID, while
        // the place is told as unknown.
        Container["LeaderText"].Text = leader?.GetName() ?? People.GetChrInfoByID(Entities.GetEntityInfo(school.LeaderID)?.TargetID)?.GetName() ?? "";
        Container["LeaderPosText"].Text = leader is null ? Texts.GetText("Word.Unknown") : Entities.GetPlaceName(leader.TargetID);
        Container["PrestigeText"].Text = Alliances.GetPrestigeInfo(school.Prestige).GetName();
        Container["MoralText"].Text = school.Moral.ToString();
        Container["MoralText"].Label.Color = school.Moral < 0 ? Inks.Cinnabar : Inks.Teal;
        Container["RelationText"].Text = DescribeRelation(school);
        var demand = Alliances.GetDemand(school.ID);
        // The pattern matches only when there is a demand, so item and amount are not read from
        // null.
        Container["DemandText"].Text = demand is var (item, amount) ? Items.GetItemNameWithUnitByInfo(item, amount) : Texts.GetText("Present.NoDemand");
        var keeper = AllianceModel.FindKeeper(school);
        Container["KeeperBtn"].Active = keeper is not null;
        Container["KeeperText"].Text = keeper is null ? "" : Texts.FormatTextID("Hall.Keeper", keeper.GetName(), Entities.GetPlaceName(keeper.TargetID));
        // The handler relies on Active above: without a keeper the button is not shown, so Lead.To
        // is not reached with null.
        Container["KeeperBtn"].SetButtonOnClick(() => Lead.To(keeper!).Follow());
        Container["GiftBtn"].AllowSaying(WhyNoGift(school, demand?.Item));
        Container["GiftBtn"].SetButtonOnClick(() => UI.Open(Panel.AllianceGiftGiving, new(school, ShowSchools)));
    }

    /// <summary>
    /// The first reason that applies is told, and null means that nothing stands in the way.
    /// Poisoned stock does not count as having the wanted item.
    /// </summary>
    static string? WhyNoGift(AllianceInfo school, ItemInfo? wanted) =>
        OwnSchool.IsOpposedTo(school) ? Texts.GetText("Present.Opposed")
        : wanted is null ? Texts.GetText("Present.NoDemand")
        : Items.GetInventoryItemAmount(wanted.ID, exceptPoisonedItem: true) == 0
            ? $"{Texts.FormatTextID("Present.NoStock", wanted.GetName())}\n{ItemDetail.TellSource(wanted)}".TrimEnd() : null;

    /// <summary>Good will that wears off by itself is said to, and favours that can be had for it are counted.</summary>
    static string DescribeRelation(AllianceInfo school)
    {
        int value = OwnSchool.GetAllianceRelation(school.ID), favour = Alliances.GetOwnFavor(school.ID);
        string relation = $"{Alliances.GetRelationInfo(value).GetName()}（{value}）";
        if (favour > 0)
            relation += Texts.FormatTextID("Hall.Owes", favour);
        // The remark needs both good will and opposition: a value of 20 gets it if the schools are
        // opposed, while 0 or -20 does not.
        return value > 0 && OwnSchool.IsOpposedTo(school) ? relation + Texts.FormatTextID("Hall.WearsOff", OwnSchool.GameData.RelationReduceValue) : relation;
    }
}
