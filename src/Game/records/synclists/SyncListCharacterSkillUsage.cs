using Engine.Net;

namespace Torvane;

/// <summary>Each of them is written back in every tick, so only its time travels then.</summary>
public partial class SyncListCharacterSkillUsage : SyncList<CharacterSkillUsage>
{
    protected override void SerializeValueForSetOrDirty(int index, NetWriter writer, CharacterSkillUsage value) =>
        writer.WriteFloat(value.coolDownRemainsDuration);

    protected override CharacterSkillUsage DeserializeValueForSetOrDirty(int index, NetReader reader)
    {
        var usage = this[index];
        usage.coolDownRemainsDuration = reader.ReadFloat();
        return usage;
    }
}
