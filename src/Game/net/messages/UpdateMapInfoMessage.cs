using Engine.Net;

namespace Torvane;

/// <summary>Names the map; its switches follow.</summary>
public partial struct UpdateMapInfoMessage : INetRecord
{
    public string mapName;
    public string className;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteString(mapName);
        writer.WriteString(className);
    }

    public void Deserialize(NetReader reader)
    {
        mapName = reader.ReadString();
        className = reader.ReadString();
    }
}
