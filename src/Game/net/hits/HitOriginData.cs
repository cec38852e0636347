namespace Torvane;

/// <summary>From where, and whither, the server launched damage.</summary>
public partial struct HitOriginData
{
    public byte TriggerIndex;
    public byte SpreadIndex;
    public Vector3 Position;
    public Vector3 Direction;
}
