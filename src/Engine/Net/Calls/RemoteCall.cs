namespace Engine.Net;

/// <summary>
/// A method of a <see cref="NetworkBehaviour"/> that other peers can run. Declare it as a static read-only field of the
/// behaviour's class and let it call the method, so that an override is reached:
/// <code>
/// private static readonly RemoteCall&lt;Door, int&gt; allKnock = new(CallTarget.All, (door, times) => door.AllKnock(times));
/// public void CallAllKnock(int times) => allKnock.Send(this, times);
/// </code>
/// </summary>
public abstract class RemoteCall
{
    private protected RemoteCall(CallTarget target)
    {
        Target = target;
        MayStart = target == CallTarget.Server ? CallStarter.Owner : CallStarter.Server;
    }

    public CallTarget Target { get; }

    /// <summary>The owner for calls to the server, else the server only, unless stated.</summary>
    public CallStarter MayStart { get; init; }

    public Delivery Delivery { get; init; } = Delivery.ReliableOrdered;

    public byte Channel { get; init; }

    /// <summary>Its place among the calls of its class.</summary>
    internal int Number = -1;

    /// <summary>Reads the arguments; if they are sound, passes the call on where others are to run it, and runs it here.</summary>
    internal abstract void Receive(NetworkBehaviour behaviour, NetReader reader);

    /// <summary>Begins the message if anybody else is to run the call. What waits to be sent of the object leaves before it.</summary>
    private protected CallRoute Begin(NetworkBehaviour behaviour, long connectionId)
    {
        if (Number < 0)
            BehaviourParts.Of(behaviour.GetType());
        return behaviour.Manager?.BeginCall(this, behaviour, connectionId) ?? default;
    }

    private protected void PassOn(NetworkBehaviour behaviour, ReadOnlySpan<byte> arguments)
    {
        if (Target != CallTarget.All || !behaviour.IsServer)
            return;
        var route = Begin(behaviour, -1);
        route.Writer?.WriteRaw(arguments);
        route.Send();
    }
}
