using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Toolkit;

/// <summary>Sends to one place and hears from everywhere.</summary>
public class UdpManager
{
    private UdpClient? sender;
    private UdpClient? receiver;
    private IPEndPoint? receiveIPGroup;
    private CALLBACK<byte[]>? onReceiveData;
    private int port;

    /// <summary>Who was heard last.</summary>
    public IPEndPoint? LastSender => receiveIPGroup;

    /// <summary>The callback runs on the thread that received something.</summary>
    public void InitReceiver(IPAddress iPAddress, int port, CALLBACK<byte[]>? onReceiveData)
    {
        (this.port, this.onReceiveData) = (port, onReceiveData);
        StartReceivingIP();
    }

    public void StartReceivingIP()
    {
        if (receiver is not null)
            return;
        try
        {
            receiver = new UdpClient(port);
            Datagrams.Receive(receiver, OnReceived);
        }
        catch (SocketException error)
        {
            ServicesLog.Report(error.Message);
        }
    }

    /// <summary>Sends from the port that it sends to.</summary>
    public void InitSender(IPAddress iPAddress, int port)
    {
        sender = new UdpClient(port, AddressFamily.InterNetwork);
        sender.Connect(iPAddress, port);
    }

    /// <summary>As ASCII.</summary>
    public void SendData(string? message)
    {
        if (!string.IsNullOrEmpty(message))
            SendData(Encoding.ASCII.GetBytes(message));
    }

    public void SendData(byte[]? data)
    {
        if (data is { Length: > 0 })
            sender?.Send(data, data.Length);
    }

    private void OnReceived(UdpReceiveResult received)
    {
        Log.Error("receive something!");
        receiveIPGroup = received.RemoteEndPoint;
        Datagrams.Pass(onReceiveData, received.Buffer);
    }
}
