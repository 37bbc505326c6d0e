/*
 * Turns a quest's stages into branches by walking from stage to stage, depth first. Of starts From
 * at each stage, and From calls itself for what answers, the next stage and later offers lead to.
 * All these walks share one set of stages already told, so a stage is written out once and loops
 * come to an end.
 */
namespace Songfeng.Panels;

/// <summary>
/// A quest as it is played: below a stage its lines and answers, below an answer where it leads. What follows by itself, or is
/// offered later, stands behind it.
/// </summary>
sealed class QuestTree
{
    readonly QuestInfo quest;
    /// <summary>
    /// Filled while From is enumerated, so the order of the walk decides where a stage stands in
    /// full.
    /// </summary>
    readonly HashSet<int> told = [];

    QuestTree(QuestInfo quest) => this.quest = quest;

    public static IReadOnlyList<Branch> Of(QuestInfo quest)
    {
        // False sorts before true, so stages that nothing leads to are walked first; the others
        // add a root only if no walk has reached them yet.
        var tree = new QuestTree(quest);
        // Where it begins comes first, then what only triggers lead to.
        return [.. quest.QuestStageMap.Keys.OrderBy(stage => tree.IsLedTo(stage)).SelectMany(stage => tree.From(stage, isNamed: false))];
    }

    bool IsLedTo(int stage) => quest.GetStageBefore(stage) >= 0 || quest.QuestStageMap[stage].PreStage >= 0;

    /// <param name="isNamed">Something leads there: if it stands elsewhere, that is said.</param>
    IEnumerable<Branch> From(int number, bool isNamed)
    {
        if (!quest.QuestStageMap.TryGetValue(number, out var stage))
            yield break;
        // A second visit gives a mere pointer without branches, or nothing if no link led here.
        if (!told.Add(number))
        {
            if (isNamed)
                yield return Named($"→ {number}　{stage.Name}", Where(number), () => Begin(number), []);
            yield break;
        }
        string asker = Entities.GetEntityData(stage.TriggerEntityID)?.GetName() ?? "";
        string offer = asker == "" ? "" : $"{asker}〔{quest.GetOffer(number)}〕　";
        yield return Named($"<color=#7D2A1D>{number}　{stage.Name}</color>　{offer}{quest.GetStageDesc(number)}", Where(number), () => Begin(number),
        [
            .. stage.MessageList.Select((line, i) => Line(number, line, Where(number, $".MessageList[{i}]"))),
            .. (stage.Options ?? []).Select((option, i) => Named($"〔{quest.GetStageText(number, option.TextID)}〕",
                Where(number, $".Options[{i}]"), () => Begin(option.LinkStage), [.. From(option.LinkStage, isNamed: true)])),
        ]);
        // Comes after the answers have been walked, so a stage that both lead to stands below the
        // answer and only an arrow to it stands here.
        foreach (var next in From(stage.NextStage, isNamed: true))
            yield return next;
        foreach (int offered in quest.QuestStageMap.Keys.Where(other => quest.QuestStageMap[other].PreStage == number))
            foreach (var next in From(offered, isNamed: false))
                yield return next;
    }

    static Branch Named(string text, Func<string?> where, Func<string?>? tell, IReadOnlyList<Branch> next) => new(text, text, where, tell, next);

    Branch Line(int stage, QuestMessage line, Func<string?> where)
    {
        string speaker = line.EntityID == QuestMessageData.Leader ? People.GetLeader()!.Name : Entities.GetEntityData(line.EntityID)?.GetName() ?? line.Name;
        return Named($"{speaker}{(speaker == "" ? "" : "：")}{quest.GetStageText(stage, line.TextID)}", where, null,
            Triggers.GetTrigger(line.TriggerID) is { } trigger ? TriggerTree.Of(trigger) : []);
    }

    /// <summary>
    /// The search waits until the place is asked for, by a double click in the tree.
    /// </summary>
    Func<string?> Where(int stage, string part = "") => () => TableText.Find("QuestInfo", quest.ID, $"{nameof(QuestInfo.QuestStageMap)}.{stage}{part}");

    /// <summary>
    /// Really sets the stage in the running game; the null makes the desk close so that it can be
    /// seen.
    /// </summary>
    string? Begin(int stage)
    {
        Quests.SetQuestStage(quest.ID, stage);
        return null;
    }
}
