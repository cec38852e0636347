using Engine.Net;

namespace Torvane;

/// <summary>A number under the hash of its name.</summary>
public partial struct CharacterDataFloat32 : INetRecord
{
    public int hashedKey;
    public float value;

    public static CharacterDataFloat32 Create(int hashedKey, float value) => new() { hashedKey = hashedKey, value = value };

    public readonly CharacterDataFloat32 Clone() => this;
}
