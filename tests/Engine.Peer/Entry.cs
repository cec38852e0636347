using Engine.Net;

/// <summary>Changed in place and written back, as the entries of a character are.</summary>
public sealed class Entry : INetRecord
{
    public int id;
    public int amount;

    public void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(id);
        writer.WritePackedInt(amount);
    }

    public void Deserialize(NetReader reader)
    {
        id = reader.ReadPackedInt();
        amount = reader.ReadPackedInt();
    }

    public override string ToString() => $"{id}x{amount}";
}
