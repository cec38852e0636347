/*
 * Sends the movement component's state as one packet and hands received states back to it. The
 * component writes its data first and may decline, in which case nothing is sent. WriteState then
 * puts type, id and timestamp before the data, and the packet goes from a client to the server or
 * from the server to the subscribers.
 */
using Engine.Net;

namespace Torvane;

// How it stands and moves, told at each network tick.
public abstract partial class BaseGameEntity
{
    public const byte STATE_DATA_CHANNEL = 3;

    // One message is written and sent before the next begins, so all entities share these.
    protected static readonly NetWriter s_EntityStateMessageWriter = new();
    protected static readonly NetWriter s_EntityStateDataWriter = new();

    public virtual void SendClientState(long writeTimestamp)
    {
        // Asks its own component, not the vehicle's: EntityUpdate disables that of a passenger, so
        // nothing is sent for him while he sits.
        if (Movement is not { Enabled: true } movement)
            return;
        s_EntityStateDataWriter.Reset();
        // Whatever was written before it declined is wiped by the next Reset.
        if (!movement.WriteClientState(writeTimestamp, s_EntityStateDataWriter, out var shouldSendReliably))
            return;
        WriteState(writeTimestamp);
        CurrentGameManager.Client.SendPacket(s_EntityStateMessageWriter, DeliveryOf(shouldSendReliably), STATE_DATA_CHANNEL);
    }

    public virtual void SendServerState(long writeTimestamp)
    {
        if (Movement is not { Enabled: true } movement)
            return;
        s_EntityStateDataWriter.Reset();
        if (!movement.WriteServerState(writeTimestamp, s_EntityStateDataWriter, out var shouldSendReliably))
            return;
        WriteState(writeTimestamp);
        SendPacketToSubscribers(s_EntityStateMessageWriter, DeliveryOf(shouldSendReliably), STATE_DATA_CHANNEL);
    }

    public virtual void ReadClientStateAtServer(long peerTimestamp, NetReader reader) =>
        Movement?.ReadClientStateAtServer(peerTimestamp, reader);

    public virtual void ReadServerStateAtClient(long peerTimestamp, NetReader reader) =>
        Movement?.ReadServerStateAtClient(peerTimestamp, reader);

    /// <summary>Late packets of the quick kind are dropped, so that they can't undo a newer state.</summary>
    protected static Delivery DeliveryOf(bool shouldSendReliably) => shouldSendReliably ? Delivery.ReliableOrdered : Delivery.Sequenced;

    /// <summary>
    /// Expects the data to be in s_EntityStateDataWriter already. The order of these writes is the
    /// packet's format, so whatever reads it must change with it.
    /// </summary>
    private void WriteState(long writeTimestamp)
    {
        s_EntityStateMessageWriter.Reset();
        s_EntityStateMessageWriter.WritePackedUShort(GameNetworkingConsts.EntityState);
        s_EntityStateMessageWriter.WritePackedUInt(ObjectId);
        s_EntityStateMessageWriter.WritePackedLong(writeTimestamp);
        s_EntityStateMessageWriter.WriteRaw(s_EntityStateDataWriter.Written);
    }
}
