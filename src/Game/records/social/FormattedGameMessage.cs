using Engine.Net;

namespace Torvane;

/// <summary>A text with places to fill that each client shows in its own language.</summary>
public partial struct FormattedGameMessage : INetRecord
{
    public UIFormatKeys format;
    public string[] args;
}
