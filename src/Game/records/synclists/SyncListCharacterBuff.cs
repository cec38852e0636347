using Engine.Net;

namespace Torvane;

/// <summary>Each of them is written back in every tick, so only its time travels then. To exchange one for another, remove and add.</summary>
public partial class SyncListCharacterBuff : SyncList<CharacterBuff>
{
    protected override void SerializeValueForSetOrDirty(int index, NetWriter writer, CharacterBuff value) =>
        writer.WriteFloat(value.buffRemainsDuration);

    protected override CharacterBuff? DeserializeValueForSetOrDirty(int index, NetReader reader)
    {
        if (index < 0 || index >= Count)
            return null;
        this[index].buffRemainsDuration = reader.ReadFloat();
        return this[index];
    }
}
