using Engine.Net;

namespace Torvane;

/// <summary>What one attack has hit.</summary>
public partial struct HitRegisterMessage : INetRecord
{
    /// <summary>Names the attack.</summary>
    public int RandomSeed;

    public List<HitData> Hits;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(RandomSeed);
        writer.WriteList(Hits);
    }

    public void Deserialize(NetReader reader)
    {
        RandomSeed = reader.ReadPackedInt();
        Hits = reader.ReadList<HitData>();
    }
}
