namespace Songfeng.Panels;

/// <summary>Its image shows three pictures in turn.</summary>
public abstract class Flickering : Component
{
    const float Beat = .16f;

    protected string[] Flames { get; set; } = [];

    protected override void OnUpdate()
    {
        if (Flames.Length > 0)
            Node.Get<Image>()!.ChangeTo(Flames[(int)(Clock.Now / Beat) % Flames.Length]);
    }
}

/// <summary>It burns where a party spends the night that has no room, and no lamp of others.</summary>
public sealed class Campfire : Flickering
{
    public Campfire() => Flames = ["feast_campfire_0", "feast_campfire_1", "feast_campfire_2"];
}

/// <summary>A house burns.</summary>
public sealed class Blaze : Flickering
{
    string front = "";

    /// <summary>The picture of what burns.</summary>
    public void Seize(string picture)
    {
        if (picture == front)
            return;
        front = picture;
        Flames = picture == "" ? [] : [$"burning_0_{picture}", $"burning_1_{picture}", $"burning_2_{picture}"];
    }
}
