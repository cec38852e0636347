using Engine.Net;

namespace Torvane;

/// <summary>A text that each client shows in its own language.</summary>
public partial struct GameMessage : INetRecord
{
    public UITextKeys message;
}
