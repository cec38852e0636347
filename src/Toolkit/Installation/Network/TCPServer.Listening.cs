/*
 * Runs a server's accept loop on a background thread. Run accepts a peer, checks its address with
 * the owner and gives it to Serve, which reads until the peer closes, something fails or the
 * server stops; only then is the next one accepted. Stop reaches the loop through isStopping, the
 * listener and the current peer's socket.
 */
using System.Net;
using System.Net.Sockets;

namespace Toolkit;

public partial class TCPServer
{
    /// <summary>From one start to the next stop. The next start may come before its thread has ended.</summary>
    private sealed class Listening
    {
        private readonly TCPServer owner;
        private readonly TcpListener listener;
        private readonly Thread thread;
        private Socket? peer;
        private volatile bool isStopping;

        public Listening(TCPServer owner, TcpListener listener)
        {
            this.owner = owner;
            this.listener = listener;
            thread = new Thread(Run) { IsBackground = true, Name = $"port {owner.port}" };
            thread.Start();
        }

        /// <summary>
        /// True also after the port couldn't be opened, which lets the owner's Start try again.
        /// </summary>
        public bool HasEnded => !thread.IsAlive;

        public void Stop()
        {
            // Set before the sockets are closed, so that the errors this causes in Run and Serve
            // aren't logged.
            isStopping = true;
            listener.Stop();
            peer?.Dispose(); // ends a read that waits
            // The callback runs on this very thread, which would wait for itself forever.
            if (thread != Thread.CurrentThread)
                thread.Join();
        }

        private void Run()
        {
            try
            {
                listener.Start();
                owner.isReady = true;
                // TCP keeps no message borders: 600 bytes take at least three reads, each with its
                // own callback and answer.
                var buffer = new byte[256];
                while (!isStopping)
                {
                    Log.Info("Waiting for a connection... ");
                    using var socket = peer = listener.AcceptSocket();
                    // Stop may have run before peer was assigned and so missed this socket.
                    if (isStopping)
                        return;
                    var address = ((IPEndPoint)socket.RemoteEndPoint!).Address;
                    // Without a rule the result is null, which isn't false, so the peer is let in.
                    if (owner.Accepts?.Invoke(address) == false)
                    {
                        Log.Warning($"{address} may not talk to port {owner.port}");
                        continue;
                    }
                    NoticeSilence(socket);
                    Serve(socket, buffer);
                }
            }
            catch (Exception error)
            {
                if (!isStopping)
                    Log.Error($"SocketException: {error.Message}");
            }
            finally
            {
                listener.Stop();
            }
        }

        // A peer that lost its power says no farewell, and all others wait for its end.
        private static void NoticeSilence(Socket socket)
        {
            // After 3 idle seconds up to three probes go out a second apart, so a lost peer is
            // noticed in about 6 seconds.
            socket.SetSocketOption(SocketOptionLevel.Socket, SocketOptionName.KeepAlive, true);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveTime, 3);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveInterval, 1);
            socket.SetSocketOption(SocketOptionLevel.Tcp, SocketOptionName.TcpKeepAliveRetryCount, 3);
        }

        // Whatever goes wrong with one peer, the next is served all the same.
        private void Serve(Socket socket, byte[] buffer)
        {
            try
            {
                while (socket.Receive(buffer) is var count and > 0)
                {
                    owner.onRecieveData?.Invoke(buffer, count);
                    if (isStopping)
                        return;
                    // Sent only once the callback has returned; if it throws, the peer gets no
                    // answer and its connection ends.
                    owner.SendData(socket, acknowledgement);
                }
            }
            catch (Exception error)
            {
                if (!isStopping)
                    Log.Error($"SocketException: {error.Message}");
            }
        }
    }
}
