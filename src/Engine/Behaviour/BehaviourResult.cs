namespace Songfeng.Engine;

public enum BehaviourResult
{
    Failure = 1,
    Success = 2,

    /// <summary>It goes on at the next tick.</summary>
    Running = 3,
}
