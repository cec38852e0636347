/*
 * Sends a trade offer over the network as a packed list of items.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What one side of a trade offers.</summary>
public partial class DealingCharacterItems : List<CharacterItem>, INetRecord
{
    public void Serialize(NetWriter writer) => writer.WritePackedList<CharacterItem>(this);

    public void Deserialize(NetReader reader)
    {
        // Without this, reading into a used list would append to the old offer.
        Clear();
        AddRange(reader.ReadPackedList<CharacterItem>());
    }
}
