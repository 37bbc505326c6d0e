using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>The sheet of people who come, go and may not always be told what to do.</summary>
public sealed class SheetTests : IDisposable
{
    readonly WholeGame game = new();
    readonly Character leader, member, stranger;

    public SheetTests()
    {
        WholeGame.Begin();
        leader = Meet();
        member = Meet();
        stranger = Meet();
        People.LeaderChrID = leader.ID;
        People.AddPlayerChr(leader);
        People.AddPlayerChr(member);
        foreach (var one in (ReadOnlySpan<Character>)[leader, member])
        {
            Channels.AddZhenqi(one.ID, 1);
            one.Potential = 1000;
        }
        Assert.True(Knowledge.CollectKnowledgeSkillBook("book-literacy-1"));
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoIsGoneLeavesTheListAndItsSheetCloses()
    {
        var sheet = Open(stranger, CharacterDetailUIType.Normal);
        var list = sheet.Container["ChrList"].ItemList;
        Scene.Frame(.1f);
        Assert.Equal(3, list.Count);

        People.RemoveChr(member.ID, isDead: false);
        Scene.Frame(.1f);
        Assert.Equal(2, list.Count);
        Assert.True(sheet.IsOpen);

        sheet.Container["Slips/Martial"].Toggle.IsOn = true;
        sheet.Container["AllMartialBtn"].Button.Click.Raise();
        Assert.True(UI.IsOpen(Panel.MartialList));
        People.RemoveChr(stranger.ID, isDead: true);
        Scene.Frame(.1f);
        Assert.False(sheet.IsOpen || UI.IsOpen(Panel.MartialList));
    }

    [Fact]
    public void OnlyWhoIsHurtHasAWordAboutItBehindHisLooks()
    {
        string well = member.GetLooks();
        member.GetStat(CharacterPropertyType.HP)!.SetCurrentRawValue(member.GetMaxValue(CharacterPropertyType.HP) * 6 / 10);
        Assert.Equal(well + "喘气有点粗。", member.GetLooks());
    }

    [Fact]
    public void OnlyWhatMayBeDoneCanBePressed()
    {
        (Character Who, CharacterDetailUIType Mode, string Buttons)[] cases =
        [
            (member, CharacterDetailUIType.Normal,
                "ChangeNameBtn ChangeGroupBtn DismissalBtn Slip LearnMartialBtn EverybodyBtn KnowledgeBtn OpenPointBtn OpenTogetherBtn"),
            (leader, CharacterDetailUIType.Normal, "ChangeGroupBtn Slip LearnMartialBtn EverybodyBtn KnowledgeBtn OpenPointBtn OpenTogetherBtn"),
            (member, CharacterDetailUIType.BattlePrepare, "Slip"),
            (member, CharacterDetailUIType.ReadOnly, ""),
            (stranger, CharacterDetailUIType.Normal, ""),
        ];
        foreach (var (who, mode, buttons) in cases)
        {
            var sheet = Open(who, mode);
            var usable = new List<string>();
            foreach (var (page, names) in ((string, string[])[])
            [
                ("Basic", ["ChangeNameBtn", "ChangeGroupBtn", "DismissalBtn"]),
                ("Martial", ["Slip", "LearnMartialBtn", "EverybodyBtn"]), ("Knowledge", ["KnowledgeBtn"]),
                ("Channel", ["OpenPointBtn", "OpenTogetherBtn"]),
            ])
            {
                sheet.Container[$"Slips/{page}"].Toggle.IsOn = true;
                usable.AddRange(names.Where(name => sheet.Container[$"{page}Page"][name].Button.Refusal is null));
            }
            Assert.Equal(buttons, string.Join(' ', usable));
            sheet.Close();
        }
    }

    [Fact]
    public void LoversAreNoKin()
    {
        (leader.Gender, stranger.Gender) = (GenderType.Female, GenderType.Male);
        Ties.OnChaseSuccess(leader.ID, stranger.ID);
        var sheet = Open(leader, CharacterDetailUIType.Normal);
        sheet.Container["Slips/Contact"].Toggle.IsOn = true;
        foreach (var (kind, count) in (ReadOnlySpan<(string, int)>)[("RelativeToggle", 0), ("OtherToggle", 1)])
        {
            sheet.Container[kind].Toggle.IsOn = true;
            Scene.Frame(.1f);
            Assert.Equal(count, sheet.Container["RelationItemList"].ItemList.Count);
        }
    }

    PanelBase Open(Character who, CharacterDetailUIType mode) =>
        UI.Open(Panel.CharacterDetailWithList, new(new List<int> { leader.ID, member.ID, stranger.ID }, who.ID, mode))!;

    static Character Meet() => People.GenerateCharacter("disciple")!;
}
