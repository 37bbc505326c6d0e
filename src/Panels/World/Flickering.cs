namespace Songfeng.Panels;

/// <summary>Its image shows three pictures in turn.</summary>
public abstract class Flickering(string picture) : Component
{
    const float Beat = .16f;

    readonly string[] flames = [$"feast_{picture}_0", $"feast_{picture}_1", $"feast_{picture}_2"];

    protected override void OnUpdate() => Node.Get<Image>()!.ChangeTo(flames[(int)(Clock.Now / Beat) % flames.Length]);
}

/// <summary>It burns where a party spends the night that has no room, and no lamp of others.</summary>
public sealed class Campfire() : Flickering("campfire");

/// <summary>A house burns.</summary>
public sealed class Blaze() : Flickering("blaze");
