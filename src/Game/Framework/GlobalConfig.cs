namespace Songfeng.Game.Framework;

/// <summary>A version of the game.</summary>
public sealed record GlobalConfig(int MainVersion, int FunctionVersion, int FixVersion)
{
    public override string ToString() => $"{MainVersion}.{FunctionVersion}.{FixVersion}";
}

public static class GlobalConfigManager
{
    /// <summary>The version of this program.</summary>
    public static GlobalConfig VersionConfig { get; } = typeof(GlobalConfigManager).Assembly.GetName().Version is { } v
        ? new(v.Major, v.Minor, v.Build)
        : new(0, 0, 0);
}
