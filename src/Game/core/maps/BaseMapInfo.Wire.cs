using Engine.Net;

namespace Torvane;

// The switches travel, so that a server can set them as it likes. Everything else each side has from its own data.
public abstract partial class BaseMapInfo : INetRecord
{
    public virtual void Serialize(NetWriter writer)
    {
        writer.WriteBool(enablePkRules);
        writer.WriteBool(disableDealing);
        writer.WriteBool(disableDueling);
        writer.WriteBool(disableVending);
    }

    public virtual void Deserialize(NetReader reader)
    {
        enablePkRules = reader.ReadBool();
        disableDealing = reader.ReadBool();
        disableDueling = reader.ReadBool();
        disableVending = reader.ReadBool();
    }
}
