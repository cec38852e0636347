using System.Net.Sockets;
using Engine.Net;

namespace Torvane;

/// <summary>The dialogs that any code can open. There is none without a window.</summary>
public partial class UISceneGlobal : Component
{
    public static UISceneGlobal? Singleton { get; private set; }

    public void ShowDisconnectDialog(DisconnectReason reason, SocketError socketError, UITextKeys message) => throw new NotImplementedException();
}
