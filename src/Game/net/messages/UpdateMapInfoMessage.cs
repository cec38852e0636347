using Engine.Net;

namespace Torvane;

/// <summary>Names the map; its switches follow.</summary>
public partial struct UpdateMapInfoMessage : INetRecord
{
    public string mapName;
    public string className;
}
