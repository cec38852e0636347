using Engine.Net;

namespace Torvane;

/// <summary>A yes or no under the hash of its name.</summary>
public partial struct CharacterDataBoolean : INetRecord
{
    public int hashedKey;
    public bool value;

    public static CharacterDataBoolean Create(int hashedKey, bool value) => new() { hashedKey = hashedKey, value = value };

    public readonly CharacterDataBoolean Clone() => this;
}
