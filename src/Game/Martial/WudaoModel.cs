namespace Songfeng.Game.Martial;

/// <summary>The tower that is climbed floor by floor.</summary>
public sealed partial class WudaoModel : ModelBase<WudaoModel>
{
    public WudaoModel() => mName = "WudaoTower";
}
