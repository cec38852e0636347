namespace Engine.Net;

/// <summary>What becomes of one call: the message to others, if there is one, and whether it runs here as well.</summary>
internal readonly struct CallRoute(WorldNetworkManager manager, RemoteCall call, NetworkBehaviour behaviour, NetWriter? writer, long to, bool runsHere)
{
    public NetWriter? Writer => writer;

    public bool RunsHere => runsHere;

    public void Send()
    {
        if (writer is not null)
            manager.SendCall(call, behaviour, writer, to);
    }
}
