/*
 * Opens the panels in which the player picks people or things, works them with simulated clicks,
 * confirm and cancel, and checks what reaches the asker's callback. The constructor loads the
 * archives, founds a school and begins its life before each test, and Dispose ends the game. Most
 * callbacks write into the shared list heard, which the tests then compare. Frames pass between
 * opening a panel and clicking in it, since nothing moves on without Scene.Frame.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Panels;

/// <summary>People and things that the player chooses for whoever asks.</summary>
public sealed class ChoosingTests : IDisposable
{
    readonly WholeGame game = new();
    readonly List<string> heard = [];
    /// <summary>
    /// Taken once life has begun. The tests name people by their index here, up to 4, so the
    /// founding has to bring at least five.
    /// </summary>
    readonly List<Character> members;
    public ChoosingTests()
    {
        TestGame.Run(Archives.LoadOnStart());
        new Founding().Found("松风", newbieMode: false);
        Founding.BeginLife();
        members = [.. People.Members];
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void WhoLikesItStandsFirstAndThoseWhoCantLastWithTheReason()
    {
        foreach (var (i, member) in members.Index())
        {
            // What a member likes by himself is wiped, so only the liking given below counts. The
            // levels 0, 10, 20, 30 and so on make every rank distinct.
            member.Characteristics.Clear();
            member.LearnKnowledgeSkill("cooking").Lvl = i * 10;
        }
        members[1].Characteristics.Add("kitchen-lover");
        members[4].Work!.Schedule = DispatchType.Escort;
        // Member 0 drops out through ForbidLeader. Member 1 likes the work and passes member 2,
        // though his level is 10 against 20. Member 4 is on escort and member 3 is refused by the
        // asker's own function, so both go last, 40 before 30.
        var asked = new SelectCharacterArgs
        {
            Work = DispatchType.Cooking, ForbidLeader = true, Callback = _ => { }, Refusal = person => person == members[3] ? "手疼" : null,
        };
        var people = asked.GetCandidates();
        Assert.Equal([members[1], members[2], members[4], members[3]], people.Select(person => person.Person));
        Assert.Equal(["厨艺：10（喜欢）", "厨艺：20"], people.Take(2).Select(person => person.Text));
        Assert.Equal([null, null, "正走镖，走不开", "手疼"], people.Select(person => person.Refusal));
    }

    [Fact]
    public void SoManyCanBeChosenAndNobodyLeavesWithoutAnAnswerThatIsNeeded()
    {
        // The negative ID as rating lets card numbers be read as indices into members.
        var panel = UI.Open(Panel.SelectCharacter, new()
        {
            MaxCount = 2, CanCancel = false, ChrIDList = members.Select(member => member.ID), Rating = person => -person.ID,
            Callback = chosen => heard.Add(string.Join(' ', chosen.Select(id => members.FindIndex(member => member.ID == id)))),
        })!;
        // With nobody chosen and cancelling forbidden, neither call may close the panel or reach
        // the callback.
        panel.OnConfirm();
        panel.OnCancel();
        // Cards 3 and 0 fill both places, so 1 can't be taken. The second click on 3 frees a
        // place, which 2 gets: 0 and 2 remain.
        foreach (int card in (int[])[3, 0, 1, 3, 2])
            Click(card);
        panel.OnConfirm();
        // A second confirmation must not answer again, so heard holds one entry.
        panel.OnConfirm();
        Assert.Equal(["0 2"], heard);

        void Click(int card)
        {
            Scene.Frame(.5f);
            var toggle = Part.Of(panel.Container["People"].ItemList.GetItem(card)!).Toggle;
            if (toggle.IsUsable)
                toggle.Flip();
        }
    }

    /// <summary>Two clicks on somebody choose him. Those of whoever goes on clicking where he has opened the list don't.</summary>
    [Theory]
    [InlineData(1, 2, 1)]
    [InlineData(3, 12, 0)]
    public void OnlyADoubleClickSendsSomebodyAtOnce(int from, int to, int sent)
    {
        var list = UI.Open(Panel.SelectCharacter, new() { ChrIDList = members.Select(member => member.ID), Callback = _ => heard.Add("sent") })!
            .Container["People"].ItemList;
        for (int i = 0; i < 10; i++)
            Scene.Frame(.1f);
        // Counts 1 and 2 are a fresh double click. Counts 3 to 12 continue a series begun before
        // the list was there, and send nobody.
        ClickOn(list.GetItem(1)!, from, to);
        Assert.Equal(sent, heard.Count);
    }

    /// <summary>Each two of them pack what lies there by then.</summary>
    [Fact]
    public void SixQuickClicksPackThreeThings()
    {
        var list = UI.Open(Panel.Inventory)!.Container["ItemList"].ItemList;
        for (int i = 0; i < 10; i++)
            Scene.Frame(.1f);
        ClickOn(list.GetItemInList(0)!, 1, 6);
        Assert.Equal(3, Items.GetThings(inBackpack: true).Select(static item => item.InfoID).Distinct().Count());
    }

    /// <summary>In quick succession, as the system counts them.</summary>
    static void ClickOn(Node node, int from, int to)
    {
        // Measured once, so later clicks hit the same place even when the list has moved up
        // beneath it.
        var box = ((RectNode)node).CanvasBox;
        for (int click = from; click <= to; click++)
        {
            Input.Push(new(InputKind.PointerDown) { Point = new(box.MidX, box.MidY), Clicks = click });
            Input.Push(new(InputKind.PointerUp) { Point = new(box.MidX, box.MidY), Clicks = click });
            Scene.Frame(.15f);
        }
    }

    /// <summary>What can be done to a thing by whoever of the party is chosen.</summary>
    [Fact]
    public void WhoeverIsToDoItIsAskedForInWords()
    {
        Map.DispatchedChrIDList.AddRange(members.Select(static member => member.ID));
        Interactions.GetSpecialInteraction("stand-tide")!.Execute(Entities.GetEntityByChrID(members[1].ID)!, members[0]);
        Assert.Equal(Texts.GetText("Pick.Title"), UI.Find(Panel.SelectCharacter)!.Container["Title"].Text);
    }

    [Fact]
    public void NobodyGetsMoreThanIsLeftWhenTheAmountIsSaid()
    {
        Items.CreateItemInBackpack("food-bun", 9, 0, showMsg: false);
        // The callback only records, so the nine buns shrink by what is eaten alone: 9 are left,
        // then 2, then none, and then no callback comes at all.
        Assert.Equal("9", Take(eatenMeanwhile: 0));
        Assert.Equal("2", Take(eatenMeanwhile: 7));
        Assert.Equal("", Take(eatenMeanwhile: 2));

        string Take(int eatenMeanwhile)
        {
            heard.Clear();
            var panel = UI.Open(Panel.SelectBackpack, new()
            {
                For = Entities.GetEntityByChrID(members[1].ID)!, Callback = (item, amount) => heard.Add($"{amount}"), MoneyCallback = _ => { },
            })!;
            Scene.Frame(.5f);
            Part.Of(panel.Container["ItemList"].ItemList.GetItem(0)!).Toggle.Flip();
            panel.OnConfirm();
            var amount = UI.Find(Panel.EditAmount)!;
            amount.Container["Slider"].Slider.Value = 9;
            // Eaten after the slider is set and before it is confirmed, so the stock has to be
            // looked at again on confirming.
            Items.ConsumeBackpackItemByInfoID("food-bun", eatenMeanwhile, exceptPoisoned: false, showMsg: false);
            amount.OnConfirm();
            panel.Close();
            return string.Concat(heard);
        }
    }

    /// <summary>Gifts of money are round sums, debts aren't.</summary>
    [Fact]
    public void WhoIsOwedMoneyGetsItToTheCoin()
    {
        Items.Money = 90;
        // Wanted is asked with null for money and answers 83, below the 90 in the purse.
        // Confirming without touching anything must pass on exactly that sum.
        var panel = UI.Open(Panel.SelectBackpack, new()
        {
            For = Entities.GetEntityByChrID(members[1].ID)!, Callback = (_, _) => { }, MoneyCallback = sum => heard.Add($"{sum}"),
            Wanted = static thing => thing is null ? 83 : null,
        })!;
        Scene.Frame(.5f);
        panel.OnConfirm();
        Assert.Equal(["83"], heard);
    }
}
