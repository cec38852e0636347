/*
 * Opens a web socket link in a background task and takes it over on the polling thread. StartWeb
 * leaves the task in knocking, and PollWeb checks it at each poll until the server's verdict is
 * in. A welcomed link goes through Join into the shared link field and is read from then on.
 * Failures end in Lose, whose Close calls StopWeb.
 */
using System.Net.Sockets;

namespace Engine.Net;

// By web socket, for servers that take those.
public partial class NetworkClient
{
    // Until the server has taken us in.
    private Task<WebLink>? knocking;

    /// <summary>As <see cref="Start(string, int)"/>. A secure server proves by a certificate that it is the one at that address.</summary>
    public bool StartWeb(string address, int port, bool isSecure)
    {
        if (!CanStart() || port is < 1 or > ushort.MaxValue)
            return false;
        var greeting = Greeting.Write(this).CopyData();
        knocking = Task.Run(() => WebLink.Connect(address, port, isSecure, greeting));
        isRunning = true;
        return true;
    }

    private void PollWeb()
    {
        if (knocking is { IsCompleted: true } opened)
        {
            if (!opened.IsCompletedSuccessfully)
            {
                // The first call unwraps the task's AggregateException, the second digs down to
                // the innermost cause, where LoseWeb looks for a SocketException.
                LoseWeb(opened.Exception?.GetBaseException().GetBaseException());
                return;
            }
            // Connected, but without a verdict yet: knocking stays set, so the next poll asks
            // again.
            if (!opened.Result.IsWelcome && !opened.Result.IsOver)
                return;
            if (!opened.Result.IsWelcome)
            {
                Lose(DisconnectReason.ConnectionRejected, SocketError.Success, opened.Result.ClosingData);
                return;
            }
            // Cleared before Join, or the next poll would join the same link again.
            knocking = null;
            opened.Result.SendsWholeFrames = SendsWholeFrames;
            Join(opened.Result);
        }
        if (link is not WebLink web)
            return;
        web.Receive(this);
        // Handlers run by Receive may have stopped or restarted the client, so only the current
        // link is reported lost.
        if (web.IsOver && link == web)
            Lose(DisconnectReason.RemoteConnectionClose, SocketError.Success, web.ClosingData);
    }

    private void LoseWeb(Exception? error)
    {
        if (Log.IsNew($"{LogTag} {error?.Message}"))
            Log.Warning($"{LogTag}: the server can't be reached by web socket: {error?.Message}");
        var isUnknown = error is SocketException { SocketErrorCode: SocketError.HostNotFound or SocketError.TryAgain };
        Lose(isUnknown ? DisconnectReason.UnknownHost : DisconnectReason.ConnectionFailed,
            isUnknown ? SocketError.HostNotFound : SocketError.ConnectionRefused, []);
    }

    private void StopWeb()
    {
        // A running attempt isn't cancelled; its link is closed once it exists.
        knocking?.ContinueWith(static opened => opened.Result.Close(), TaskContinuationOptions.OnlyOnRanToCompletion);
        knocking = null;
    }
}
