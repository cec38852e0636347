using Engine.Net;

namespace Torvane.MMO;

/// <summary>The user is to leave the map, and be told why.</summary>
public partial struct KickUserMessage : INetRecord
{
    public string userId;
    public UITextKeys message;
}
