using Newtonsoft.Json;

namespace Toolkit;

/// <summary>A place in whole hundredths of a metre. What is smaller is cut off.</summary>
[Serializable]
public class Vector2Cm
{
    public int x;
    public int y;

    public Vector2Cm() { }

    public Vector2Cm(int x, int y) => (this.x, this.y) = (x, y);

    public Vector2Cm(Vector2 vector) : this((int)(vector.X * 100), (int)(vector.Y * 100)) { }

    /// <summary>Keeps two of the rotation's four numbers.</summary>
    public Vector2Cm(Quaternion rotation) : this(new Vector2(rotation.X, rotation.Y)) { }

    [JsonIgnore]
    public Vector2 vector2 => new(x * 0.01f, y * 0.01f);

    [JsonIgnore]
    public Vector2 normalized => new Vector2(x, y).Normalized();

    public override string ToString() => $"[{x}, {y}]";
}
