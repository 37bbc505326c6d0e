namespace Songfeng.Game.Society;

/// <summary>Written quests, and what the story has yet to tell and to ask.</summary>
public sealed partial class QuestModel : ModelBase<QuestModel>
{
    sealed class QuestUserData
    {
        public List<QuestMessageData> Messages = [];
        public List<DialogData> Dialogs = [];
    }

    /// <summary>The first lines are being told.</summary>
    public Queue<QuestMessageData> Messages { get; } = [];

    /// <summary>The first question is on the screen.</summary>
    public Queue<DialogData> Dialogs { get; } = [];

    /// <summary>Takes the story up again where the game was saved.</summary>
    public void GoOn()
    {
        if (Messages.Count > 0)
            GlobalManager.Panels.OpenUnique(PanelEnum.QuestMessage);
        if (Dialogs.Count > 0)
            GlobalManager.Panels.OpenUnique(PanelEnum.Dialog);
    }

    public override void LoadUserData(SaveFiles saved)
    {
        if (saved.Read<QuestUserData>(mName) is not { } story)
            return;
        story.Messages.ForEach(Messages.Enqueue);
        story.Dialogs.ForEach(Dialogs.Enqueue);
    }

    public override void UnloadUserData()
    {
        Messages.Clear();
        Dialogs.Clear();
    }

    /// <summary>What ends in code and not in a trigger is asked anew by whoever asked.</summary>
    public override void SaveGame(SaveFiles save) => save.Write(mName, new QuestUserData
    {
        Messages = [.. Messages.Where(lines => lines.Callback is null)],
        Dialogs = [.. Dialogs.Where(dialog => dialog.ContentMap.Values.All(answer => answer.Action is null))],
    });
}
