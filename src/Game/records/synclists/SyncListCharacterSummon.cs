using Engine.Net;

namespace Torvane;

/// <summary>Each of them is written back in every tick, so only its time and its creature travel then.</summary>
public partial class SyncListCharacterSummon : SyncList<CharacterSummon>
{
    protected override void SerializeValueForSetOrDirty(int index, NetWriter writer, CharacterSummon value)
    {
        writer.WriteFloat(value.summonRemainsDuration);
        writer.WritePackedUInt(value.objectId);
    }

    protected override CharacterSummon DeserializeValueForSetOrDirty(int index, NetReader reader)
    {
        var summon = this[index];
        summon.summonRemainsDuration = reader.ReadFloat();
        summon.objectId = reader.ReadPackedUInt();
        return summon;
    }
}
