using System.Text;

namespace Songfeng.ContentBuilder;

/// <summary>Checks the trees by which people live: the game takes a task that it doesn't know for one that never works.</summary>
static class BehaviourStep
{
    public static void Run(Build build)
    {
        foreach (string file in build.Files("data/Behaviour", "*.json"))
        {
            byte[] text = Encoding.UTF8.GetBytes(build.Read(file));
            _ = new BehaviourTree<Mind>(Json.Read<BehaviourText>(text), AITasks.All,
                (at, what) => build.Problems.Add(file, text.AsSpan(0, (int)at).Count((byte)'\n') + 1, what));
        }
    }
}
