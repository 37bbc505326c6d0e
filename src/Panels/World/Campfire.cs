namespace Songfeng.Panels;

/// <summary>It burns where a party spends the night that has no room, and no lamp of others.</summary>
public sealed class Campfire : Component
{
    const float Beat = .16f;

    static readonly string[] flames = ["feast_campfire_0", "feast_campfire_1", "feast_campfire_2"];

    protected override void OnUpdate() => Node.Get<Image>()!.ChangeTo(flames[(int)(Clock.Now / Beat) % flames.Length]);
}
