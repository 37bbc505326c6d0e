using Songfeng.Game.Tests.Framework;

namespace Songfeng.Game.Tests.World;

/// <summary>Agrees to everything, takes the first who or what can be chosen, and waits for what takes time.</summary>
sealed class Willing : NobodyAnswers
{
    public override void Ask(string content, bool canRefuse, Action<bool> answer) => answer(true);

    protected override bool Open(PanelKeyBase panel, object? what)
    {
        switch (what)
        {
            case SelectKnowledgeArgs subjects: subjects.Callback(subjects.Choice[0]); break;
            case SelectCharacterArgs people: people.Callback([people.GetCandidates()[0].Person.ID]); break;
            case CharacterImageConfigArgs mirror: mirror.Done(mirror.Face); break;
            case InteractionProgressArgs progress: progress.FinishCallback?.Invoke(); break;
        }

        return base.Open(panel, what);
    }
}
