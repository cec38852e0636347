using Engine.Net;

namespace Torvane;

/// <summary>What one attack has hit.</summary>
public partial struct HitRegisterMessage : INetRecord
{
    /// <summary>Names the attack.</summary>
    public int RandomSeed;

    public List<HitData> Hits;
}
