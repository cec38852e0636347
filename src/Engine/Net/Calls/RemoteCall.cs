namespace Engine.Net;

/// <summary>
/// A method of a <see cref="NetworkBehaviour"/> that other peers can run. Declare it as a static read-only field of the
/// behaviour's class and let it call the method, so that an override is reached. The server starts a call to clients, and the
/// owner's client one that says what the object must be for it:
/// <code>
/// private static readonly RemoteCall&lt;Door, int&gt; allKnock = new(CallTarget.All, (door, times) => door.AllKnock(times));
/// private static readonly RemoteCall&lt;Door&gt; serverLock = new(IsClosed, door => door.ServerLock());
/// public void CallAllKnock(int times) => allKnock.Send(this, times);
/// </code>
/// </summary>
public abstract class RemoteCall
{
    private protected RemoteCall(CallTarget target) => Target = target;

    private protected RemoteCall(Predicate<NetworkIdentity> needs) => Needs = needs;

    /// <summary>Where it runs, if the server starts it.</summary>
    public CallTarget? Target { get; }

    /// <summary>
    /// What the server asks of the object before it runs what the owner's client has started; null for calls that only the
    /// server starts.
    /// </summary>
    public Predicate<NetworkIdentity>? Needs { get; }

    /// <summary>Answers an owner whose object isn't what it must be, where he waits for an answer.</summary>
    public Action<NetworkBehaviour>? Refused { get; init; }

    /// <summary>The server lets everybody who sees the object run what its owner has started. It may start it as well.</summary>
    public bool IsShared { get; init; }

    public Delivery Delivery { get; init; } = Delivery.ReliableOrdered;

    public byte Channel { get; init; }

    /// <summary>Its place among the calls of its class.</summary>
    internal int Number = -1;

    internal bool IsForAll => IsShared || Target == CallTarget.All;

    /// <summary>Reads the arguments; if they are sound, passes the call on where others are to run it, and runs it here.</summary>
    internal abstract void Receive(NetworkBehaviour behaviour, NetReader reader);

    internal bool IsAllowed(NetworkBehaviour behaviour)
    {
        if (Needs is null || Needs(behaviour.Identity))
            return true;
        Refused?.Invoke(behaviour);
        return false;
    }

    /// <summary>Begins the message if anybody else is to run the call. What waits to be sent of the object leaves before it.</summary>
    private protected CallRoute Begin(NetworkBehaviour behaviour, long connectionId)
    {
        if (Number < 0)
            BehaviourParts.Of(behaviour.GetType());
        return behaviour.Manager?.BeginCall(this, behaviour, connectionId) ?? default;
    }

    /// <summary>False if the server refuses it.</summary>
    private protected bool Accept(NetworkBehaviour behaviour, ReadOnlySpan<byte> arguments)
    {
        if (!behaviour.IsServer)
            return true;
        if (!IsAllowed(behaviour))
            return false;
        if (!IsForAll)
            return true;
        var route = Begin(behaviour, -1);
        route.Writer?.WriteRaw(arguments);
        route.Send();
        return true;
    }
}
