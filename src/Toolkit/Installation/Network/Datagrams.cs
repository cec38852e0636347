using System.Net.Sockets;

namespace Toolkit;

internal static class Datagrams
{
    /// <summary>Passes on whatever arrives until the socket is closed, on the threads that receive it, never on the caller's.</summary>
    public static void Receive(UdpClient socket, Action<UdpReceiveResult> onReceived) => Task.Run(() => Listen(socket, onReceived)).Forget();

    public static void Pass(CALLBACK<byte[]>? onReceiveData, byte[] data)
    {
        if (onReceiveData is null)
            ServicesLog.Report("onReceiveData is null.");
        else
            onReceiveData(data);
    }

    /// <summary>Goes on at once.</summary>
    public static async Task Send(Func<ValueTask<int>> send)
    {
        try
        {
            await send().ConfigureAwait(false);
        }
        catch (Exception error)
        {
            ServicesLog.Report(error.Message);
        }
    }

    private static async Task Listen(UdpClient socket, Action<UdpReceiveResult> onReceived)
    {
        while (true)
        {
            try
            {
                onReceived(await socket.ReceiveAsync().ConfigureAwait(false));
            }
            catch (Exception error) when (error is ObjectDisposedException || socket.Client is null)
            {
                return;
            }
            catch (Exception error)
            {
                // A peer that has gone, or a callback that failed, doesn't keep others from being heard.
                ServicesLog.Report(error.Message);
                await Task.Delay(10).ConfigureAwait(false);
            }
        }
    }
}
