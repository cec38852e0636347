namespace Engine.Net;

public partial class WorldNetworkManager
{
    private readonly NetWriter call = new();

    internal CallRoute BeginCall(RemoteCall call, NetworkBehaviour behaviour, long connectionId) =>
        IsServer ? BeginAtServer(call, behaviour, connectionId) : BeginAtClient(call, behaviour);

    private CallRoute BeginAtServer(RemoteCall call, NetworkBehaviour behaviour, long connectionId)
    {
        var identity = behaviour.Identity;
        // A host's own player is asked what anybody is.
        if (call is { Needs: not null, IsShared: false })
            return new CallRoute(this, call, behaviour, null, -1, call.IsAllowed(behaviour));
        var to = call.Target == CallTarget.Owner ? identity.ConnectionId : connectionId;
        var runsHere = call.IsForAll || IsClient && to >= 0 && to == ClientConnectionId;
        if (!identity.IsSpawned || !call.IsForAll && (runsHere || !players.ContainsKey(to)))
            return new CallRoute(this, call, behaviour, null, -1, runsHere);
        SendWaiting(identity, true);
        return new CallRoute(this, call, behaviour, Begin(call, behaviour), call.IsForAll ? -1 : to, runsHere);
    }

    private CallRoute BeginAtClient(RemoteCall call, NetworkBehaviour behaviour)
    {
        var identity = behaviour.Identity;
        if (!identity.IsSpawned || !IsClientConnected)
            return default;
        if (call.Needs is null || !identity.IsOwnerClient)
        {
            if (Log.IsNew($"call {behaviour.GetType()} {call.Number}"))
                Log.Warning($"{identity.Name}: this client may not start remote call {call.Number} of {behaviour.GetType().Name}");
            return default;
        }
        SendOwnerChanges(identity, true);
        return new CallRoute(this, call, behaviour, Begin(call, behaviour), -1, false);
    }

    private NetWriter Begin(RemoteCall remote, NetworkBehaviour behaviour)
    {
        call.Reset();
        call.WritePackedUShort(WorldMessages.Call);
        call.WritePackedUInt(behaviour.ObjectId);
        call.WritePackedUInt((uint)behaviour.Number);
        call.WritePackedUInt((uint)remote.Number);
        return call;
    }

    internal void SendCall(RemoteCall remote, NetworkBehaviour behaviour, NetWriter writer, long to)
    {
        if (!IsServer)
        {
            Client.SendPacket(writer, remote.Delivery, remote.Channel);
        }
        else if (to >= 0)
        {
            Server.SendPacket(to, writer, remote.Delivery, remote.Channel);
        }
        else
        {
            foreach (var player in behaviour.Identity.Subscribers)
            {
                if (!player.IsLocal)
                    player.Link.Send(writer.Written, remote.Delivery, remote.Channel);
            }
        }
    }

    private void ReceiveCallAtClient(MessageContext context) =>
        FindCall(context.Reader, out var behaviour)?.Receive(behaviour!, context.Reader);

    private void ReceiveCallAtServer(MessageContext context)
    {
        var found = FindCall(context.Reader, out var behaviour);
        if (found is null)
            return;
        if (found.Needs is null)
            context.Reader.Break();
        else if (behaviour!.ConnectionId == context.ConnectionId)
            found.Receive(behaviour, context.Reader);
    }

    /// <summary>None for an object that has left meanwhile.</summary>
    private RemoteCall? FindCall(NetReader reader, out NetworkBehaviour? behaviour)
    {
        behaviour = null;
        if (!Assets.TryGetSpawnedObject(reader.ReadPackedUInt(), out var identity))
            return null;
        var place = reader.ReadPackedUInt();
        var number = reader.ReadPackedUInt();
        if (!reader.IsBroken && place < identity.Behaviours.Length)
        {
            behaviour = identity.Behaviours[(int)place];
            var calls = BehaviourParts.Of(behaviour.GetType()).Calls;
            if (number < calls.Length)
                return calls[(int)number];
        }
        reader.Break();
        return null;
    }
}
