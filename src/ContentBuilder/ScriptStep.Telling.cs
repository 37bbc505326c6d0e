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

    /// <summary>Without those in which the script itself puts something in place of a word.</summary>
    IEnumerable<string> AllNamesOf(CustomFunction? call) =>
        call is null or { FuncType: "GetReplaceText" } ? [] : NamesOf(call).Concat(call.ArgList.SelectMany(arg => AllNamesOf(arg.FunctionValue)));

    /// <summary>The leader gives the answers, and what is told of somebody is told as if he did it.</summary>
    Telling TellingOf(CustomFunction call)
    {
        if (call.GetNew("Answer") is not null)
            return call.GetArg("Dialog") is not { } asked || IsAskedBySomebody(asked.StringValue) ? Telling.ToSomebody : Telling.ToNobody;
        return HasSpeaker(call) ? Telling.ToSomebody
            : call.GetArg("MapEntityData") is not { } what ? Telling.ByNobody
            : what.StringValue is { } id ? BracketStep.TellingOf(id) : Telling.ToSomebody;
    }

    bool IsAskedBySomebody(string? dialog) => found.Making("Dialog").Exists(ask => HasSpeaker(ask) && ask.GetNew("Dialog")?.StringValue == dialog);

    static bool HasSpeaker(CustomFunction call) => call.Function?.Parameters.Any(static one => one.Name == "speaker") == true;
}
