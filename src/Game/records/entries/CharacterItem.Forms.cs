/*
 * Writes an item to the network and reads it back, and turns its sockets into text and back.
 * Serialize asks GetSyncState which optional blocks the item needs and sends that state first,
 * because Deserialize can only tell from it what follows. Both must handle the same fields in the
 * same order. An empty item is cut short after its id.
 */
using System.Globalization;
using System.Text;
using Engine.Net;

namespace Torvane;

// On the wire, and its sockets as text.
public partial class CharacterItem : INetRecord
{
    // A weapon with more sockets than the count can tell would shift all that follows.
    private const int MostSockets = byte.MaxValue;

    /// <summary>
    /// Each number is followed by the separator, the last too: 3 and 7 with ';' give "3;7;".
    /// ReadSockets drops the empty piece that this leaves at the end.
    /// </summary>
    public string WriteSockets(char separator)
    {
        var text = new StringBuilder();
        foreach (var socket in Sockets)
            text.Append(socket).Append(separator);
        return text.ToString();
    }

    /// <summary>
    /// Replaces what was there and returns the live list, not a copy. Text that isn't a number
    /// throws, when the old sockets are already gone.
    /// </summary>
    public List<int> ReadSockets(string sockets, char separator)
    {
        Sockets.Clear();
        foreach (var socket in sockets.Split(separator, StringSplitOptions.RemoveEmptyEntries))
            Sockets.Add(int.Parse(socket, CultureInfo.InvariantCulture));
        return Sockets;
    }

    public void Serialize(NetWriter writer)
    {
        var state = GetSyncState();
        writer.WriteByte((byte)state);
        writer.WriteString(id);
        // The id still goes out, so the receiver knows which item has become empty.
        if (state == CharacterItemSyncState.IsEmpty)
            return;
        writer.WritePackedLong(expireTime);
        writer.WritePackedInt(dataId);
        writer.WritePackedInt(level);
        writer.WritePackedInt(amount);
        writer.WriteByte(equipSlotIndex);
        writer.WriteFloat(lockRemainsDuration);
        if (state.Has(CharacterItemSyncState.IsEquipment))
        {
            writer.WriteFloat(durability);
            writer.WritePackedInt(exp);
            // Holds the count and the loop to the same limit: of 300 sockets, 255 are announced
            // and 255 are written.
            var count = Math.Min(Sockets.Count, MostSockets);
            writer.WriteByte((byte)count);
            for (var i = 0; i < count; i++)
                writer.WritePackedInt(Sockets[i]);
            writer.WritePackedInt(randomSeed);
        }
        if (state.Has(CharacterItemSyncState.IsWeapon))
            writer.WritePackedInt(ammo);
        // An item that is both equipment and pet would send exp twice; Deserialize reads it twice
        // as well, so the two stay in step.
        if (state.Has(CharacterItemSyncState.IsPet))
            writer.WritePackedInt(exp);
        writer.WriteByte(version);
    }

    public void Deserialize(NetReader reader)
    {
        var state = (CharacterItemSyncState)reader.ReadByte();
        id = reader.ReadString();
        // Must come before the state is looked at, since the sockets below are added to the list
        // and an empty item has none.
        Sockets.Clear();
        if (state == CharacterItemSyncState.IsEmpty)
        {
            (dataId, level, amount, equipSlotIndex, exp, randomSeed, ammo) = (0, 0, 0, 0, 0, 0, 0);
            (durability, lockRemainsDuration, expireTime) = (0, 0, 0);
            return;
        }
        expireTime = reader.ReadPackedLong();
        dataId = reader.ReadPackedInt();
        level = reader.ReadPackedInt();
        amount = reader.ReadPackedInt();
        equipSlotIndex = reader.ReadByte();
        lockRemainsDuration = reader.ReadFloat();
        if (state.Has(CharacterItemSyncState.IsEquipment))
        {
            durability = reader.ReadFloat();
            exp = reader.ReadPackedInt();
            // Stops early on a broken reader instead of adding up to 255 meaningless sockets.
            for (var count = reader.ReadByte(); count > 0 && !reader.IsBroken; count--)
                Sockets.Add(reader.ReadPackedInt());
            randomSeed = reader.ReadPackedInt();
        }
        if (state.Has(CharacterItemSyncState.IsWeapon))
            ammo = reader.ReadPackedInt();
        if (state.Has(CharacterItemSyncState.IsPet))
            exp = reader.ReadPackedInt();
        version = reader.ReadByte();
    }

    private CharacterItemSyncState GetSyncState()
    {
        // A stack of 0 and an unknown dataId both count as empty, even if other fields are set.
        if (amount < 1 || GetItem() is null)
            return CharacterItemSyncState.IsEmpty;
        // An item that is none of the three kinds, such as a potion, stays None and sends just the
        // common fields.
        var state = CharacterItemSyncState.None;
        if (GetEquipmentItem() is not null)
            state |= CharacterItemSyncState.IsEquipment;
        if (GetWeaponItem() is not null)
            state |= CharacterItemSyncState.IsWeapon;
        if (GetPetItem() is not null)
            state |= CharacterItemSyncState.IsPet;
        return state;
    }
}
