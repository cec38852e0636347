using Engine.Net;

namespace Torvane;

/// <summary>A whole number under the hash of its name.</summary>
public partial struct CharacterDataInt32 : INetRecord
{
    public int hashedKey;
    public int value;

    public static CharacterDataInt32 Create(int hashedKey, int value) => new() { hashedKey = hashedKey, value = value };

    public readonly CharacterDataInt32 Clone() => this;
}
