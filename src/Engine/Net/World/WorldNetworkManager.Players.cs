/*
 * Keeps the server's books on connected players: which objects they own and which they are shown.
 * Gaining readiness or changing an owner leads to Refresh, which compares what a player should see
 * with the object's Subscribers and calls Subscribe or Unsubscribe where they differ. Subscribers,
 * Subscribings and SubscribersKey describe one relation and have to change together. The shared
 * batch goes to whoever subscribes at the time of delivery, so DeliverShared runs before those
 * sets change.
 */
using System.Diagnostics.CodeAnalysis;

namespace Engine.Net;

// Who is connected, what they own and what they see; on the server.
public partial class WorldNetworkManager
{
    /// <summary>
    /// Filled on connecting, so it also holds those who haven't entered or aren't ready.
    /// </summary>
    private readonly Dictionary<long, NetworkPlayer> players = [];
    private InterestManager? interest;
    private double nextInterest;

    public Dictionary<long, NetworkPlayer>.ValueCollection Players => players.Values;

    public bool TryGetPlayer(long connectionId, [NotNullWhen(true)] out NetworkPlayer? player) => players.TryGetValue(connectionId, out player);

    /// <summary>From now on the player gets to see objects.</summary>
    public void SetReady(NetworkPlayer player)
    {
        if (player.IsReady)
            return;
        // Set before the loop, because Refresh shows nothing to a player who isn't ready.
        player.IsReady = true;
        foreach (var identity in Assets.SpawnedObjects)
            Refresh(player, identity);
    }

    internal void JoinOwner(NetworkIdentity identity)
    {
        if (identity.ConnectionId < 0)
            return;
        // An id without a connected player counts as no owner and falls back to -1.
        if (players.TryGetValue(identity.ConnectionId, out var player))
            player.OwnedObjects.Add(identity);
        else
            identity.ConnectionId = -1;
    }

    internal void SetOwner(NetworkIdentity identity, long connectionId)
    {
        if (identity.ConnectionId == connectionId)
            return;
        // Waiting changes leave before ConnectionId changes, so they still go out under the old
        // owner.
        SendWaiting(identity, true);
        players.TryGetValue(identity.ConnectionId, out var before);
        before?.OwnedObjects.Remove(identity);
        identity.ConnectionId = Math.Max(connectionId, -1);
        JoinOwner(identity);
        BeginReign(identity);
        foreach (var player in identity.Subscribers)
        {
            if (!player.IsLocal)
                TellOwner(identity, player, player == before);
        }
        // An owner sees even hidden objects, so a new owner changes who sees. If a hidden object
        // passes from 3 to a ready 7, 3 was told of it above and loses it here, while 7 subscribes
        // and gets it as its owner.
        RefreshSubscribers(identity);
        identity.TellOwner();
    }

    /// <summary>Shows the object to those who are to see it, and hides it from the others.</summary>
    internal void RefreshSubscribers(NetworkIdentity identity)
    {
        foreach (var player in players.Values)
            Refresh(player, identity);
    }

    internal void TellLeaving(NetworkIdentity identity, byte reasons)
    {
        if (players.TryGetValue(identity.ConnectionId, out var owner))
            owner.OwnedObjects.Remove(identity);
        if (identity.HasSubscribers)
            SendWaiting(identity, true);
        DeliverShared();
        foreach (var player in identity.Subscribers)
        {
            player.Subscribings.Remove(identity);
            TellLeaving(identity, player, reasons);
        }
        identity.Subscribers.Clear();
        // Zero is the key of an empty set, since the players' keys are joined by XOR.
        identity.SubscribersKey = 0;
    }

    private void TellLeaving(NetworkIdentity identity, NetworkPlayer player, byte reasons)
    {
        if (player.IsLocal)
            return;
        var writer = BeginMessage(WorldMessages.Leaving, identity);
        writer.WriteByte(reasons);
        player.Link.Send(writer.Written);
    }

    private void TellOwner(NetworkIdentity identity, NetworkPlayer player, bool wasOwner)
    {
        var writer = BeginMessage(WorldMessages.Owner, identity);
        writer.WritePackedLong(identity.ConnectionId);
        var isOwner = player.ConnectionId == identity.ConnectionId;
        foreach (var element in identity.Elements)
        {
            // && binds tighter than ||: elements with OwnerNeeds are written for both the new and
            // the former owner, those in ServerToOwnerClient mode for the new one. Other
            // subscribers get just the id.
            if (element.OwnerNeeds is not null && (isOwner || wasOwner) || element.Mode == SyncMode.ServerToOwnerClient && isOwner)
            {
                writer.WritePackedUInt((uint)element.Index);
                element.WriteState(writer);
            }
        }
        player.Link.Send(writer.Written);
    }

    private void Refresh(NetworkPlayer player, NetworkIdentity identity)
    {
        var sees = player.IsReady && Sees(player, identity);
        // Nothing is sent if the books already agree, so Refresh can be repeated freely.
        if (sees == identity.Subscribers.Contains(player))
            return;
        if (sees)
            Subscribe(player, identity);
        else
            Unsubscribe(player, identity);
    }

    private bool Sees(NetworkPlayer player, NetworkIdentity identity)
    {
        if (identity.ConnectionId == player.ConnectionId)
            return true;
        // Without a running interest manager, whatever isn't hidden is seen by all who are ready.
        return !identity.IsHide && (interest is null || !interest.IsRunning || interest.Sees(player, identity));
    }

    internal void Subscribe(NetworkPlayer player, NetworkIdentity identity)
    {
        // The new one gets everything as it is now; the others need what led there.
        SendWaiting(identity, true);
        DeliverShared();
        identity.Subscribers.Add(player);
        // XOR doesn't depend on order, and the same step undoes it: keys 5 and 3 give 6, and 6 ^ 3
        // is 5 again. A player added twice would cancel himself out, so he must be added only
        // once.
        identity.SubscribersKey ^= player.Key;
        player.Subscribings.Add(identity);
        if (player.IsLocal)
            return;
        var isOwner = identity.ConnectionId == player.ConnectionId;
        if (isOwner)
            BeginReign(identity);
        var writer = BeginMessage(WorldMessages.Spawn);
        NetworkAssets.WriteSpawn(identity, writer, isOwner);
        player.Link.Send(writer.Written);
    }

    // Whoever is told the state as the owner starts from there; what was sent before no longer counts.
    private static void BeginReign(NetworkIdentity identity)
    {
        foreach (var element in identity.Elements)
        {
            if (element.OwnerNeeds is not null)
                element.BeginReign();
        }
    }

    internal void Unsubscribe(NetworkPlayer player, NetworkIdentity identity)
    {
        DeliverShared();
        identity.Subscribers.Remove(player);
        identity.SubscribersKey ^= player.Key;
        player.Subscribings.Remove(identity);
        TellLeaving(identity, player, DestroyReasons.OutOfSight);
    }

    private void SetNotReady(NetworkPlayer player)
    {
        if (!player.IsReady)
            return;
        player.IsReady = false;
        // He has to report ready again in time; by default that is 180 s * 20 = 3600 ticks.
        GiveTime(player, loadTime);
        // Backwards, because Unsubscribe takes entries out of this list. Sees isn't asked, so
        // owned objects go as well.
        for (var i = player.Subscribings.Count - 1; i >= 0; i--)
            Unsubscribe(player, player.Subscribings[i]);
    }

    private void RemovePlayer(long connectionId)
    {
        // Taken out first, so that RefreshSubscribers within SetOwner can't subscribe him again.
        if (!players.Remove(connectionId, out var player))
            return;
        DeliverShared();
        // Unsubscribe would also write a leaving message to a connection that is gone.
        foreach (var identity in player.Subscribings)
        {
            identity.Subscribers.Remove(player);
            identity.SubscribersKey ^= player.Key;
        }
        foreach (var identity in player.OwnedObjects.ToArray())
        {
            if (identity.doNotDestroyWhenDisconnect)
                SetOwner(identity, -1);
            else
                identity.NetworkDestroy();
        }
    }

    private void RefreshInterest()
    {
        interest ??= Get<InterestManager>();
        // Called on each server tick, but let through by unscaled time: with an interval of 0.5 s
        // and 20 ticks a second, about one in ten.
        if (interest is null || Time.UnscaledNow < nextInterest)
            return;
        nextInterest = Time.UnscaledNow + interest.updateInterval;
        interest.Refresh(this);
    }
}
