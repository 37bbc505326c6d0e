namespace Songfeng.Game.Characters;

/// <summary>
/// Who shall it be? <see cref="Panel.SelectCharacter"/> asks the player. First stand those who like the work, the best before the others,
/// and last those who can't, with the reason.
/// </summary>
public sealed class SelectCharacterArgs
{
    /// <summary>Hears who it is.</summary>
    public required Action<List<int>> Callback;

    /// <summary>The player has left without choosing. Mostly that concerns nobody.</summary>
    public Action? TurnedBack;

    /// <summary>The key of the words above it.</summary>
    public string? Title;
    public int MaxCount = 1;
    public bool CanCancel = true;

    /// <summary>The best of these are chosen already.</summary>
    public Func<Character, bool>? Proposed;

    /// <summary>Who is asked. Without a list that's all members, and those who are away can't.</summary>
    public IEnumerable<int>? ChrIDList;
    public bool ForbidLeader;

    /// <summary>What they are wanted for: it tells what they know of it, and some refuse.</summary>
    public DispatchType Work;

    /// <summary>The line below a name, where it isn't about work. Without one, or without an answer, it tells how well somebody fights.</summary>
    public Func<Character, string?>? ExtraTextFunc;

    /// <summary>The key of what each of them risks who is chosen.</summary>
    public string? Stake;

    /// <summary>The higher, the further in front. Mostly <see cref="ExtraTextFunc"/> tells why.</summary>
    public Func<Character, int>? Rating;

    /// <summary>Why somebody can't, or null.</summary>
    public Func<Character, string?>? Refusal;

    /// <param name="Liking">2 if he likes the work, 0 if he hates it.</param>
    public sealed record Candidate(Character Person, string Text, int Liking, string? Refusal);

    public List<Candidate> GetCandidates()
    {
        string? knowledge = People.GetDispatchInfo(Work).RequiredKnowledge;
        var people =
            from id in ChrIDList ?? People.GetPlayerChrIDList()
            let person = People.GetChrByID(id)
            where person is not null && !(ForbidLeader && person.IsLeader)
            let liking = string.IsNullOrEmpty(knowledge) ? 1 : person.GetKnowledgeFavorFlag(knowledge)
            let refusal = WhyNot(person)
            let post = GetPost(person)
            // Whoever keeps a shop would close it.
            orderby refusal is not null, post is not null, Rating is null ? liking : 0 descending,
                Rating?.Invoke(person) ?? (string.IsNullOrEmpty(knowledge) ? person.Rank : person.GetKnowledgeLevel(knowledge)) descending, liking descending
            select new Candidate(person, (ExtraTextFunc?.Invoke(person) ?? Describe(person, knowledge, liking)) + post, liking, refusal);
        return [.. people];
    }

    /// <summary>Who is chosen already when the player comes to look.</summary>
    public IEnumerable<Candidate> Propose(IEnumerable<Candidate> people) =>
        people.Where(person => person.Refusal is null && Proposed?.Invoke(person.Person) == true).Take(MaxCount);

    /// <summary>The house in town that he is needed in; null if he is free to go.</summary>
    static string? GetPost(Character person) => person.Work is { } work && ScheduleModel.IsPost(work.Schedule)
        ? Text("Pick.HasPost", Buildings.GetBuildingDataByID(work.ScheduleBuildingID)?.GetName())
        : null;

    string? WhyNot(Character person) =>
        ChrIDList is null && person.Work is { Dispatchable: false } work ? Text("Pick.Away", People.GetDispatchNameByType(work.Schedule))
        : Work != DispatchType.None && !person.CanWork(Work) ? Text("Pick.WontDo")
        : Refusal?.Invoke(person);

    /// <summary>What he knows of it and whether he likes it; without a knowledge, how well he fights.</summary>
    internal static string Describe(Character person, string? knowledge, int liking) =>
        Knowledge.GetKnowledgeInfoByID(knowledge) is { } known
            ? Text("Pick.Skill", known.GetName(), person.GetKnowledgeLevel(known.ID), liking switch
            {
                2 => Text("Pick.Likes"),
                0 => Text("Pick.Hates"),
                _ => "",
            })
            : Text("Pick.Rank", Skills.GetSkillRankName(person.Rank));

    static string Text(string key, params ReadOnlySpan<object?> args) => Texts.FormatTextID(key, args);
}

/// <summary>What somebody of this age looks like, and who hears what he shall look like.</summary>
/// <param name="Question">Asked before he does.</param>
public sealed record CharacterImageConfigArgs(CharacterImageSet Face, int Age, Action<CharacterImageSet> Done, string? Question = null);

/// <summary>Which of these subjects shall it be, for whom, and who hears it.</summary>
public sealed record SelectKnowledgeArgs(List<string> Choice, Character? Person, Action<string> Callback, string Title = "Sheet.WhatNext");
