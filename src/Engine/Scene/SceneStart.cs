namespace Songfeng.Engine;

/// <summary>What a scene is: how it begins. Each is a class of its own, by whose name the files of panels call it.</summary>
public abstract class SceneStart : Component
{
    /// <summary>Brings up all that lives in it, in as many frames as that takes.</summary>
    protected internal abstract IEnumerator<Wait> Begin();

    /// <summary>The player wants to go elsewhere: what has to be done before comes first.</summary>
    protected internal virtual void Leave(Action go) => go();
}
