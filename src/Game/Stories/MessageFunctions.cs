using SkiaSharp;

namespace Songfeng.Game.Stories;

static class MessageFunctions
{
    public static void Add(FunctionTable table)
    {
        table.In(FunctionCatalog.Message);
        table.Bool("SingleCondition CheckNewsOfToday()", "Whether something has happened today besides weather and counting.",
            static (in _) => Records.HasNews);
        table.Action("Null DisplayMessage(TextColor color, StringValue text)", "Writes a line into the chronicle, in this colour or with '' in the usual one.",
            static (in c) =>
            {
                if (c.Text(1) is { Length: > 0 } text)
                    Records.AddRecord(Color(c.Text(0), CustomColor.White), ScriptTexts.Fill(text, c.Context));
            });
        table.Action("Null DisplayMessageWithRecordType(TextColor color, RecordType category, StringValue text)",
            "Writes a line into a part of the chronicle, in this colour or with '' in the usual one. What stands behind [Later=2] comes after two nights, "
                + "and so does what CreateInventoryItem brings then.",
            static (in c) =>
            {
                if (c.Text(2) is not { Length: > 0 } text)
                    return;
                var (atOnce, nights, later) = ScriptTexts.SplitByNights(text);
                string? about = c.Context.GetObjectArg<Trigger>(ContextArgType.CurTrigger)?.TriggerName;
                if (atOnce.Length > 0)
                    Records.AddRecord((RecordType)c.Int(1), Color(c.Text(0), CustomColor.Normal), ScriptTexts.Fill(atOnce, c.Context));
                else
                    RecordModel.Say((RecordType)c.Int(1), "Answer.Given", about);
                // By then nobody knows any more what it was about.
                if (nights > 0)
                    c.Context.SetObjectArg(ContextArgType.ComesLater,
                        Records.AnnounceLater(nights, (RecordType)c.Int(1), ScriptTexts.Fill(later, c.Context), about));
            });
        table.Action("Null DisplayMessageFromEntity(MapEntityData speaker, TextColor color, StringValue text)",
            "Writes into the chronicle what somebody says, in this colour or with '' in the usual one.",
            static (in c) =>
            {
                if (c.Entity(0) is CharacterEntity { Character: { } speaker } && c.Text(2) is { Length: > 0 } text)
                    Records.AddRecord(Color(c.Text(1), CustomColor.White), ScriptTexts.FillAsSaid(text, speaker, c.Context));
            });
        table.Action("Null GuidePlayer(StringValue text)", "Gives the player a hint as soon as he has time for it.",
            static (in c) => Guides.GuideLater(ScriptTexts.Fill(c.Text(0) ?? "", c.Context)));
        table.Action("Null ShowFloatText(StringValue text)", "Shows a line for a moment.", static (in c) =>
        {
            if (c.Text(0) is { Length: > 0 } text)
                EventDispatcher.Broadcast(Events.Record.AddFloatText, ScriptTexts.Fill(text, c.Context));
        });
        table.Action("Null ShowPrompt(StringValue text)", "Shows a line until the player has read it.",
            static (in c) => GlobalManager.Panels.Tell(ScriptTexts.Fill(c.Text(0) ?? "", c.Context)));
    }

    static SKColorF Color(string? text, SKColorF otherwise) => SKColor.TryParse(text, out var color) ? color : otherwise;
}
