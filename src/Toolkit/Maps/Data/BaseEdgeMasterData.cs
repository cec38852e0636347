using Newtonsoft.Json;

namespace Toolkit;

[Serializable]
public class BaseEdgeMasterData
{
    public EdgeKey key = null!;

    /// <summary>On the way from one end to the other.</summary>
    public Vector3Cm[] wayPoints = [];

    public uint direction;

    [JsonIgnore]
    public EdgeDirectionType DirectionType => new(direction);

    [JsonIgnore]
    public uint P1 => key.p1;

    [JsonIgnore]
    public uint P2 => key.p2;

    public uint GetOtherId(uint id) => key.GetOtherId(id);
}
