namespace Songfeng.ContentBuilder;

/// <summary>Who says the texts that scripts tell.</summary>
partial class ScriptStep
{
    void CheckTelling(CustomFunction call)
    {
        if (call.Function is not { IsAction: true, Parameters: var parameters }
            || !Array.Exists(parameters, static one => one is { ArgType: "StringValue", Name: "text" or "content" or "name" }))
            return;
        foreach (string name in call.ArgList.SelectMany(arg => AllNamesOf(arg.FunctionValue)))
            CheckTelling(name, TellingOf(call));
    }

    void CheckTelling(string name, Telling telling)
    {
        foreach (string empty in BracketStep.FindEmpty(trigger?.LanguageData?.GetText(name) ?? "", telling))
            problem($".Texts.{name}", empty);
    }

    IEnumerable<string> AllNamesOf(CustomFunction? call) =>
        call is null ? [] : NamesOf(call).Concat(call.ArgList.SelectMany(arg => AllNamesOf(arg.FunctionValue)));

    /// <summary>The leader gives the answers, and what is told of somebody is told as if he did it.</summary>
    Telling TellingOf(CustomFunction call)
    {
        if (call.GetNew("Answer") is not null)
            return IsAskedBySomebody(call.GetArg("Dialog")?.StringValue) ? Telling.ToSomebody : Telling.ToNobody;
        return HasSpeaker(call) ? Telling.ToSomebody
            : call.GetArg("MapEntityData") is not { } what ? Telling.ByNobody
            : what.StringValue is { } id ? BracketStep.TellingOf(id) : Telling.ToSomebody;
    }

    /// <param name="dialog">Null for the last one.</param>
    bool IsAskedBySomebody(string? dialog) => (dialog is null ? trigger?.Actions ?? [] : found.Making("Dialog"))
        .Exists(ask => HasSpeaker(ask) && ask.GetNew("Dialog") is { } asked && (dialog is null || asked.StringValue == dialog));

    static bool HasSpeaker(CustomFunction call) => call.Function?.Parameters.Any(static one => one.Name == "speaker") == true;
}
