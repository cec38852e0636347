/*
 * Carries remote calls with up to four arguments from the caller to the peers that run them.
 * SendTo gets a route from Begin, writes the arguments if the route has a writer, sends the
 * message and then runs the delegate if the route says so. Receive reads the arguments in the same
 * order, lets Accept refuse the call or pass it on, and runs it. The classes differ only in their
 * arguments, so a change to one belongs in the others too.
 */
namespace Engine.Net;

// One class for each number of arguments, so that no call allocates.

public sealed class RemoteCall<TBehaviour> : RemoteCall where TBehaviour : NetworkBehaviour
{
    /// <summary>
    /// Gets the behaviour as a parameter, so one static call object serves all instances of the
    /// class.
    /// </summary>
    private readonly Action<TBehaviour> run;

    /// <summary>One that the server starts.</summary>
    public RemoteCall(CallTarget target, Action<TBehaviour> run) : base(target) => this.run = run;

    /// <summary>One that the owner's client starts.</summary>
    public RemoteCall(Predicate<NetworkIdentity> needs, Action<TBehaviour> run) : base(needs) => this.run = run;

    /// <summary>
    /// -1 names no connection, just as when Accept passes a call on.
    /// </summary>
    public void Send(TBehaviour behaviour) => SendTo(-1, behaviour);

    /// <summary>For calls to one connection.</summary>
    public void SendTo(long connectionId, TBehaviour behaviour)
    {
        // A behaviour without a manager gets the default route: nothing is sent, and nothing runs
        // here either.
        var route = Begin(behaviour, connectionId);
        route.Send();
        if (route.RunsHere)
            run(behaviour);
    }

    /// <summary>
    /// There is nothing to read, so the reader is left alone and can't make the call fail.
    /// </summary>
    internal override void Receive(NetworkBehaviour behaviour, NetReader reader)
    {
        // On a client Accept agrees at once; on the server it asks Needs first and, for calls that
        // are for all, sends the message on before the method runs here.
        if (Accept(behaviour, default))
            run((TBehaviour)behaviour);
    }
}

/// <summary>
/// The argument travels in the form that WireForm gives its type, so both peers must use the same
/// one.
/// </summary>
public sealed class RemoteCall<TBehaviour, T1> : RemoteCall where TBehaviour : NetworkBehaviour
{
    private readonly Action<TBehaviour, T1> run;

    /// <summary>One that the server starts.</summary>
    public RemoteCall(CallTarget target, Action<TBehaviour, T1> run) : base(target) => this.run = run;

    /// <summary>One that the owner's client starts.</summary>
    public RemoteCall(Predicate<NetworkIdentity> needs, Action<TBehaviour, T1> run) : base(needs) => this.run = run;

    public void Send(TBehaviour behaviour, T1 first) => SendTo(-1, behaviour, first);

    /// <summary>For calls to one connection.</summary>
    public void SendTo(long connectionId, TBehaviour behaviour, T1 first)
    {
        var route = Begin(behaviour, connectionId);
        // No writer means that nobody else is to run the call, so the argument isn't put into
        // bytes; it may still run here.
        if (route.Writer is not null)
        {
            WireForm<T1>.Write(route.Writer, first);
        }
        // Sent before the method runs here, so calls that the method itself starts are handed over
        // after this one.
        route.Send();
        if (route.RunsHere)
            run(behaviour, first);
    }

    internal override void Receive(NetworkBehaviour behaviour, NetReader reader)
    {
        // Taken before the read, because afterwards the reader stands behind the argument. If 10
        // bytes are left here and 6 after the read, arguments[..^6] is the first 4, just what the
        // argument took up.
        var arguments = reader.Rest;
        var first = WireForm<T1>.Read(reader);
        // The broken reader is ruled out first, so a message that can't be read is neither passed
        // on nor run, and Needs isn't even asked.
        if (!reader.IsBroken && Accept(behaviour, arguments[..^reader.Remaining]))
            run((TBehaviour)behaviour, first);
    }
}

public sealed class RemoteCall<TBehaviour, T1, T2> : RemoteCall where TBehaviour : NetworkBehaviour
{
    private readonly Action<TBehaviour, T1, T2> run;

    /// <summary>One that the server starts.</summary>
    public RemoteCall(CallTarget target, Action<TBehaviour, T1, T2> run) : base(target) => this.run = run;

    /// <summary>One that the owner's client starts.</summary>
    public RemoteCall(Predicate<NetworkIdentity> needs, Action<TBehaviour, T1, T2> run) : base(needs) => this.run = run;

    public void Send(TBehaviour behaviour, T1 first, T2 second) => SendTo(-1, behaviour, first, second);

    /// <summary>For calls to one connection.</summary>
    public void SendTo(long connectionId, TBehaviour behaviour, T1 first, T2 second)
    {
        var route = Begin(behaviour, connectionId);
        if (route.Writer is not null)
        {
            // The order written here is the order in which Receive reads; swapping two lines on
            // one side only would mix up the arguments.
            WireForm<T1>.Write(route.Writer, first);
            WireForm<T2>.Write(route.Writer, second);
        }
        route.Send();
        if (route.RunsHere)
            run(behaviour, first, second);
    }

    internal override void Receive(NetworkBehaviour behaviour, NetReader reader)
    {
        // Accept passes these bytes on as they came, so the values aren't written a second time
        // for the other clients.
        var arguments = reader.Rest;
        var first = WireForm<T1>.Read(reader);
        var second = WireForm<T2>.Read(reader);
        // Checked once, behind the last read, since only then does Remaining mark the end of both
        // arguments.
        if (!reader.IsBroken && Accept(behaviour, arguments[..^reader.Remaining]))
            run((TBehaviour)behaviour, first, second);
    }
}

public sealed class RemoteCall<TBehaviour, T1, T2, T3> : RemoteCall where TBehaviour : NetworkBehaviour
{
    /// <summary>
    /// Runs in SendTo on the peer that starts the call, if the route says so, and in Receive on a
    /// peer that the message reaches.
    /// </summary>
    private readonly Action<TBehaviour, T1, T2, T3> run;

    /// <summary>One that the server starts.</summary>
    public RemoteCall(CallTarget target, Action<TBehaviour, T1, T2, T3> run) : base(target) => this.run = run;

    /// <summary>One that the owner's client starts.</summary>
    public RemoteCall(Predicate<NetworkIdentity> needs, Action<TBehaviour, T1, T2, T3> run) : base(needs) => this.run = run;

    public void Send(TBehaviour behaviour, T1 first, T2 second, T3 third) => SendTo(-1, behaviour, first, second, third);

    /// <summary>For calls to one connection.</summary>
    public void SendTo(long connectionId, TBehaviour behaviour, T1 first, T2 second, T3 third)
    {
        // Has to come before the writes, since the route brings the writer that they fill.
        var route = Begin(behaviour, connectionId);
        if (route.Writer is not null)
        {
            WireForm<T1>.Write(route.Writer, first);
            WireForm<T2>.Write(route.Writer, second);
            WireForm<T3>.Write(route.Writer, third);
        }
        route.Send();
        if (route.RunsHere)
            run(behaviour, first, second, third);
    }

    /// <summary>
    /// Whatever follows the third argument in the reader stays unread and is cut off from what is
    /// passed on.
    /// </summary>
    internal override void Receive(NetworkBehaviour behaviour, NetReader reader)
    {
        var arguments = reader.Rest;
        var first = WireForm<T1>.Read(reader);
        var second = WireForm<T2>.Read(reader);
        var third = WireForm<T3>.Read(reader);
        // If Accept says no, nothing runs here; Refused, where it is set, has by then been called
        // to answer the owner.
        if (!reader.IsBroken && Accept(behaviour, arguments[..^reader.Remaining]))
            run((TBehaviour)behaviour, first, second, third);
    }
}

/// <summary>
/// A call with five arguments would need one more class of this pattern, with its reads and writes
/// in equal order.
/// </summary>
public sealed class RemoteCall<TBehaviour, T1, T2, T3, T4> : RemoteCall where TBehaviour : NetworkBehaviour
{
    private readonly Action<TBehaviour, T1, T2, T3, T4> run;

    /// <summary>One that the server starts.</summary>
    public RemoteCall(CallTarget target, Action<TBehaviour, T1, T2, T3, T4> run) : base(target) => this.run = run;

    /// <summary>One that the owner's client starts.</summary>
    public RemoteCall(Predicate<NetworkIdentity> needs, Action<TBehaviour, T1, T2, T3, T4> run) : base(needs) => this.run = run;

    public void Send(TBehaviour behaviour, T1 first, T2 second, T3 third, T4 fourth) => SendTo(-1, behaviour, first, second, third, fourth);

    /// <summary>For calls to one connection.</summary>
    public void SendTo(long connectionId, TBehaviour behaviour, T1 first, T2 second, T3 third, T4 fourth)
    {
        // Begin also numbers the calls of the behaviour's class if this one has no number yet.
        var route = Begin(behaviour, connectionId);
        if (route.Writer is not null)
        {
            WireForm<T1>.Write(route.Writer, first);
            WireForm<T2>.Write(route.Writer, second);
            WireForm<T3>.Write(route.Writer, third);
            WireForm<T4>.Write(route.Writer, fourth);
        }
        route.Send();
        if (route.RunsHere)
            run(behaviour, first, second, third, fourth);
    }

    internal override void Receive(NetworkBehaviour behaviour, NetReader reader)
    {
        // Rest and Remaining must frame all four reads; a read moved above this line would be
        // missing from what others get.
        var arguments = reader.Rest;
        var first = WireForm<T1>.Read(reader);
        var second = WireForm<T2>.Read(reader);
        var third = WireForm<T3>.Read(reader);
        var fourth = WireForm<T4>.Read(reader);
        if (!reader.IsBroken && Accept(behaviour, arguments[..^reader.Remaining]))
            run((TBehaviour)behaviour, first, second, third, fourth);
    }
}
