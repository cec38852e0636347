using Engine.Net;

namespace Torvane;

/// <summary>What a character holds in its hands. A character has several sets to switch between.</summary>
public partial class EquipWeapons : INetRecord
{
    public CharacterItem rightHand = new();
    public CharacterItem leftHand = new();

    /// <summary>An empty hand holds an empty entry, never nothing.</summary>
    public void Validate()
    {
        rightHand ??= new CharacterItem();
        leftHand ??= new CharacterItem();
    }

    public EquipWeapons Clone(bool generateNewId = false) =>
        new() { rightHand = rightHand.Clone(generateNewId), leftHand = leftHand.Clone(generateNewId) };

    public void Serialize(NetWriter writer)
    {
        Validate();
        rightHand.Serialize(writer);
        leftHand.Serialize(writer);
    }

    public void Deserialize(NetReader reader)
    {
        rightHand = reader.ReadRecord<CharacterItem>();
        leftHand = reader.ReadRecord<CharacterItem>();
    }
}
