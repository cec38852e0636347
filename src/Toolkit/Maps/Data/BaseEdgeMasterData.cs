namespace Toolkit;

[Serializable]
public class BaseEdgeMasterData
{
    public EdgeKey key = null!;

    /// <summary>On the way from one end to the other.</summary>
    public Vector3Cm[] wayPoints = [];

    public uint direction;

    public EdgeDirectionType DirectionType => new(direction);

    public uint P1 => key.p1;

    public uint P2 => key.p2;

    public uint GetOtherId(uint id) => key.GetOtherId(id);
}
