namespace Songfeng.Panels;

/// <summary>What the player is told, as against a name on a sheet or a list: the leader is "you" in it.</summary>
static class Sentence
{
    public static void Tell(this Label label, string sentence) => label.Text = RecordModel.CallLeaderYou(sentence);
}
