using Engine.Net;

/// <summary>Sends only the amount of an entry that is known already.</summary>
public sealed class ShortList : SyncList<Entry>
{
    protected override void SerializeValueForSetOrDirty(int index, NetWriter writer, Entry value) => writer.WritePackedInt(value.amount);

    protected override Entry? DeserializeValueForSetOrDirty(int index, NetReader reader)
    {
        this[index].amount = reader.ReadPackedInt();
        return this[index];
    }
}
