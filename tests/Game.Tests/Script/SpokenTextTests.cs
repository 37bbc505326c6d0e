/*
 * Runs the same two templates, Said and Told, through the places where authored text reaches the
 * player: dialogs, descriptions, records, item names, quests and errands. Each helper puts a
 * template into one such place, makes the game use it and returns the text that came out. The
 * tests then compare it with the words of the right speaker, so a place that skips the filling or
 * swaps the two people shows up by its name in the list.
 */
using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.Script;

/// <summary>Whatever authors write for players to read: who speaks has a name there, and so has whoever is spoken to.</summary>
public sealed class SpokenTextTests : IDisposable
{
    const string Said = "[RESPECT]，[SELF][ENTITY]。", Told = "[School]的[PLAYER]";

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so each gets its own game, and
    /// Dispose ends it.
    /// </summary>
    readonly WholeGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void WordsInBracketsAreFilledInEachPlace()
    {
        WholeGame.Found(GenderType.Female);
        GlobalManager.Panels = new NobodyAnswers();
        People.GetLeader()!.Name = "沈青";
        var host = (CharacterEntity)Entities.GetEntityData("linjiang-innkeeper")!;
        var mark = Entities.GetEntityData("linjiang-mark")!;
        var thing = Items.GetThings(inBackpack: false).First();
        // Said names its speaker: the host speaks as 在下 with his or her own name, the leader as
        // 小女子 and 沈青. Mixing up the two sides therefore changes the text.
        string byHost = $"姑娘，在下{host.GetName()}。", byLeader = "姑娘，小女子沈青。", told = "听松的沈青";
        Rulebook.Hold(
            ("an answer to a guest", byLeader, () => Answer($"CreateDialogWithChrID('tea', '茶呢？', {host.TargetID})")),
            ("an answer where nobody has asked", "，小女子沈青。", () => Answer("CreateDialog('tea', '茶呢？')")),
            ("a question to somebody", byLeader, () => host.Ask(new(Said))),
            ("what is told of somebody", byHost, () => Describe(host, Said)),
            ("what is told of a thing", mark.GetName(), () => Describe(mark, "[ENTITY]")),
            ("who comes", byHost, () => Come(host, Said)),
            ("what comes", mark.GetName(), () => Come(mark, "[ENTITY]")),
            ("the name of a thing", told, () => Run($"SetItemCustomName({thing.ID}, '{Told}')", thing.GetName)),
            ("what is told of it", told, () => Run($"SetItemCustomDesc({thing.ID}, '{Told}')", thing.GetDesc)),
            ("a line of a quest", byHost, () => Tell(host, Said)),
            ("a thing that speaks in a quest", mark.GetName(), () => Tell(mark, "[ENTITY]")),
            ("a day that is known", told, () => Announce(Told)),
            ("a place to rest", true, () => Rest("[School]").Contains("听松")));
    }

    [Fact]
    public void SoAreThoseOfErrands()
    {
        WholeGame.Found(GenderType.Female);
        GlobalManager.Panels = new NobodyAnswers();
        People.GetLeader()!.Name = "沈青";
        var errand = Errands.GenerateQuestData("what-was-it")!;
        var asks = errand.GetEntity(0)!;
        var words = errand.Info!.Words;
        errand.EntityList[0] = errand.EntityList[0] with { Name = "[IT]" }; // typed by the player
        // The words have to be in place before SetQuestStage, which raises the dialog that is read
        // below.
        words.Map["TraceTitle"] = words.Map["TraceDesc"] = $"{Told}，<ENTITY=0>";
        words["0"]!.Map["DialogTitle"] = words["0"]!.Map["option0"] = Said;
        Errands.SetQuestStage(errand, 0);
        var question = Quests.Dialogs.Last();
        // <ENTITY=0> is replaced by the typed name, whose brackets must come out untouched.
        Assert.Equal(("听松的沈青，[IT]", "听松的沈青，[IT]"), (ErrandModel.GetTraceTitle(errand), ErrandModel.GetTraceDesc(errand)));
        var (asker, leader) = (asks.GetTarget<Character>(), People.GetLeader());
        // The same template gives two texts: the asker speaks the question to the leader, and the
        // leader speaks the option to the asker.
        Assert.Equal((ScriptTexts.Fill(Said, asker, leader), ScriptTexts.Fill(Said, leader, asker)), (question.Content, question.ContentMap[0].Text));
    }

    static string Answer(string question)
    {
        // Each question uses the id 'tea', so those of earlier rows are cleared before a new one
        // is made. The button is added afterwards, because it needs the dialog it belongs to.
        Quests.Dialogs.Clear();
        ScriptTrial.Run(question);
        return Run($"CreateDialogButton('tea', 1, '{Said}')", static () => Quests.Dialogs.Last().ContentMap[1].Text);
    }

    /// <summary>
    /// The text is read through a delegate because it exists only after the call has run, and each
    /// caller finds it elsewhere.
    /// </summary>
    static string Run(string call, Func<string> read)
    {
        ScriptTrial.Run(call);
        return read();
    }

    static string Describe(MapEntityData one, string text) => Run($"SetEntityDesc('{one.ID}', '{text}')", one.GetDesc);

    /// <summary>Before the eyes of the party.</summary>
    static string Come(MapEntityData one, string text)
    {
        Map.MoveEntity(Map.CurMapID, Map.CurRegionID, one);
        one.Info!.Words.Map["AppearDesc"] = text;
        one.Info.TimeTableList = null;
        // Hidden first, so that the update has an appearance to bring about and writes its line as
        // the last record.
        one.State = EntityState.Hide;
        one.UpdateAppearStatus();
        return Records.Lines[^1].Text;
    }

    static string Tell(MapEntityData speaker, string text)
    {
        var quest = Quests.GetQuestInfo("ledger")!;
        quest.Words["0"]!.Map["line9"] = text;
        return QuestModel.GetLine(quest, 0, new("line9", speaker.ID)).Text;
    }

    static string Announce(string text)
    {
        // Written before the stage is set, as that is what announces the day. Single also fails if
        // a second day is announced.
        Quests.GetQuestInfo("ledger")!.Words["0"]!.Map["Notice"] = text;
        Quests.SetQuestStage("ledger", 0);
        return Quests.FindAnnounced().Single().Words;
    }

    static string Rest(string text)
    {
        // The text is changed before the journey. The line is read only once the party has stopped
        // moving, from the last travel record.
        Map.GetMapInfo("fengkou")!.Words["cave"]!.Map["Rest"] = text;
        Map.MoveTo("fengkou", "cave");
        TestGame.RunUntil(static () => !Map.IsMoving);
        return Records.Lines.Last(static line => line.Type == RecordType.Travel).Text;
    }
}
