namespace Engine.Net;

// Synchronised fields and lists on their way.
public partial class WorldNetworkManager
{
    private readonly List<NetworkIdentity> waiting = [];
    private readonly NetWriter message = new();

    // What one object has to tell, by who is told and whether it must arrive.
    private readonly NetWriter toAll = new();
    private readonly NetWriter toAllQuickly = new();
    private readonly NetWriter toOwner = new();
    private readonly NetWriter toOwnerQuickly = new();
    private readonly NetWriter toOthers = new();
    private readonly NetWriter toOthersQuickly = new();
    private readonly NetWriter overruling = new();

    internal void Enqueue(NetworkIdentity identity) => waiting.Add(identity);

    private NetWriter BeginMessage(ushort type)
    {
        message.Reset();
        message.WritePackedUShort(type);
        return message;
    }

    private NetWriter BeginMessage(ushort type, NetworkIdentity identity)
    {
        BeginMessage(type).WritePackedUInt(identity.ObjectId);
        return message;
    }

    private void SendServerChanges()
    {
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)
        {
            var identity = waiting[i];
            if (identity.Exists() && identity.IsSpawned && SendWaiting(identity, false))
                waiting[kept++] = identity;
            else
                identity.IsQueued = false;
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    private void SendAllServerChanges()
    {
        foreach (var identity in waiting)
        {
            if (identity.Exists() && identity.IsSpawned)
                SendWaiting(identity, true);
        }
    }

    /// <summary>Sends what is due, or everything, to whom it may concern. True if something still waits.</summary>
    private bool SendWaiting(NetworkIdentity identity, bool all)
    {
        if (!identity.IsSeenOutside)
        {
            identity.DropChanges();
            return false;
        }
        var isLeft = false;
        try
        {
            isLeft = Collect(identity, all);
        }
        catch (Exception error)
        {
            Log.Error(error, $"{identity.Name}: its changes can't be sent");
            identity.DropChanges();
        }
        foreach (var player in identity.Subscribers)
        {
            if (player.IsLocal)
                continue;
            if (player.ConnectionId != identity.ConnectionId)
            {
                Send(player.Link, toAll, toAllQuickly);
                Send(player.Link, toOthers, toOthersQuickly);
                continue;
            }
            player.Link.BeginUnit();
            Send(player.Link, toAll, toAllQuickly);
            Send(player.Link, toOwner, toOwnerQuickly);
            if (overruling.Length > 0)
                player.Link.Send(overruling.Written);
            player.Link.EndUnit();
        }
        toAll.Reset();
        toAllQuickly.Reset();
        toOwner.Reset();
        toOwnerQuickly.Reset();
        toOthers.Reset();
        toOthersQuickly.Reset();
        overruling.Reset();
        return isLeft;
    }

    /// <summary>
    /// What is sent inside reaches the player in one go with all that has changed of his own objects: he gets both or neither.
    /// </summary>
    public void SendWithChanges(long connectionId, Action send)
    {
        if (!players.TryGetValue(connectionId, out var player) || player.IsLocal)
        {
            send();
            return;
        }
        player.Link.BeginUnit();
        try
        {
            foreach (var identity in player.OwnedObjects)
                SendWaiting(identity, true);
            send();
        }
        finally
        {
            player.Link.EndUnit();
        }
    }

    private bool Collect(NetworkIdentity identity, bool all)
    {
        var isLeft = false;
        var now = Time.UnscaledNow;
        var allReliable = all || identity.ConnectionId >= 0 && IsReliableDue(identity, now);
        foreach (var element in identity.Elements)
        {
            if (!element.IsWaiting)
                continue;
            var sending = element.Take(now, all || allReliable && element.IsReliable, element.Delivery);
            if (sending != SyncSending.Nothing)
                Write(identity, element, sending == SyncSending.Quickly);
            isLeft |= element.IsWaiting;
        }
        return isLeft;
    }

    // What was paid and what was bought leave together, or the owner's device could save the half.
    private static bool IsReliableDue(NetworkIdentity identity, double now)
    {
        foreach (var element in identity.Elements)
        {
            if (element.IsWaiting && element.IsReliable && element.IsTime(now))
                return true;
        }
        return false;
    }

    private static void Send(Link link, NetWriter reliable, NetWriter quick)
    {
        if (reliable.Length > 0)
            link.Send(reliable.Written);
        if (quick.Length > 0)
            link.Send(quick.Written, Delivery.Unreliable);
    }

    private void Write(NetworkIdentity identity, SyncElement element, bool quickly)
    {
        var writer = element switch
        {
            { OwnerNeeds: not null } => quickly ? toOthersQuickly : toOthers,
            { Mode: SyncMode.ServerToOwnerClient } => quickly ? toOwnerQuickly : toOwner,
            _ => quickly ? toAllQuickly : toAll,
        };
        Begin(writer, WorldMessages.Changes, identity);
        writer.WritePackedUInt((uint)element.Index);
        element.WriteChange(writer);
        if (!element.TakeOverruling())
            return;
        Begin(overruling, WorldMessages.State, identity);
        overruling.WritePackedUInt((uint)element.Index);
        element.WriteState(overruling);
    }

    private static void Begin(NetWriter writer, ushort type, NetworkIdentity identity)
    {
        if (writer.Length > 0)
            return;
        writer.WritePackedUShort(type);
        writer.WritePackedUInt(identity.ObjectId);
    }

    private void SendClientChanges()
    {
        var kept = 0;
        for (var i = 0; i < waiting.Count; i++)
        {
            var identity = waiting[i];
            if (identity.Exists() && identity.IsSpawned && SendOwnerChanges(identity, false))
                waiting[kept++] = identity;
            else
                identity.IsQueued = false;
        }
        waiting.RemoveRange(kept, waiting.Count - kept);
    }

    // Each value has a message of its own, so that a broken one has no effect at all.
    private bool SendOwnerChanges(NetworkIdentity identity, bool all)
    {
        var isLeft = false;
        var now = Time.UnscaledNow;
        foreach (var element in identity.Elements)
        {
            if (!element.IsWaiting)
                continue;
            if (!identity.IsOwnerClient)
            {
                element.Drop();
                continue;
            }
            var sending = element.Take(now, all, element.OwnerDelivery);
            isLeft |= element.IsWaiting;
            if (sending == SyncSending.Nothing)
                continue;
            var writer = BeginMessage(WorldMessages.OwnerChange, identity);
            writer.WritePackedUInt((uint)element.Index);
            element.WriteOwnerChange(writer);
            Client.SendPacket(writer, sending == SyncSending.Quickly ? Delivery.Unreliable : Delivery.ReliableOrdered);
        }
        return isLeft;
    }

    private void ReceiveOwnerChange(MessageContext context)
    {
        var reader = context.Reader;
        if (!Assets.TryGetSpawnedObject(reader.ReadPackedUInt(), out var identity) || identity.ConnectionId != context.ConnectionId)
            return; // it was on its way when the owner changed
        var index = reader.ReadPackedUInt();
        if (index >= identity.Elements.Length || identity.Elements[(int)index].OwnerNeeds is null)
            reader.Break();
        else
            identity.Elements[(int)index].ReadOwnerChange(reader);
    }
}
