using Newtonsoft.Json;

namespace Toolkit;

/// <summary>A place in whole hundredths of a metre. What is smaller is cut off.</summary>
[Serializable]
public class Vector3Cm
{
    public int x;
    public int y;
    public int z;

    public Vector3Cm() { }

    public Vector3Cm(Vector3 vector) => (x, y, z) = ((int)(vector.X * 100), (int)(vector.Y * 100), (int)(vector.Z * 100));

    /// <summary>Keeps three of the rotation's four numbers.</summary>
    public Vector3Cm(Quaternion rotation) : this(new Vector3(rotation.X, rotation.Y, rotation.Z)) { }

    [JsonIgnore]
    public Vector3 vector3 => new(x * 0.01f, y * 0.01f, z * 0.01f);

    [JsonIgnore]
    public Vector3 normalized => new Vector3(x, y, z).Normalized();

    public override string ToString() => $"[{x}, {y}, {z}]";
}
