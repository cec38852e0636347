using Engine.Net;

namespace Torvane.GuildWar;

/// <summary>Tells clients where the occupations are kept.</summary>
public partial struct ResponseClientConfigMessage : INetRecord
{
    public UITextKeys message;
    public string serviceUrl;
}
