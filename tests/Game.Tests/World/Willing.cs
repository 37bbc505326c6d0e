using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

/// <summary>Agrees to everything and to whoever is proposed, else takes the first who or what can be chosen, and waits for what takes time.</summary>
sealed class Willing : NobodyAnswers
{
    public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);

    protected override bool Open(PanelKeyBase panel, object? what)
    {
        switch (what)
        {
            case SelectKnowledgeArgs subjects: subjects.Callback(subjects.Choice[0]); break;
            case SelectCharacterArgs people:
                var candidates = people.GetCandidates();
                people.Callback([.. people.Propose(candidates).DefaultIfEmpty(candidates[0]).Select(static one => one.Person.ID)]);
                break;
            case CharacterImageConfigArgs mirror: mirror.Done(mirror.Face); break;
            case InteractionProgressArgs progress: progress.FinishCallback?.Invoke(); break;
        }

        return base.Open(panel, what);
    }
}
