/*
 * Turns messages from the server into calls on the client's action classes, for game messages,
 * rewards and storages. Handlers with a payload read the whole of it first and then ask the reader
 * whether it broke, so a damaged message is dropped without a notice. The order of the reads is
 * the wire format and has to match what the server writes. Nothing is kept here; whoever listens
 * to the actions keeps what it needs.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Tells the rest of the client what the server told it.</summary>
public partial class DefaultClientGameMessageHandlers : Component, IClientGameMessageHandlers
{
    public void HandleGameMessage(MessageContext context)
    {
        var message = context.Reader.ReadRecord<GameMessage>();
        if (!context.Reader.IsBroken)
            ClientGenericActions.ClientReceiveGameMessage(message.message);
    }

    /// <summary>
    /// The format and its arguments are passed on apart, so the text is put together by the
    /// receiver.
    /// </summary>
    public void HandleFormattedGameMessage(MessageContext context)
    {
        var message = context.Reader.ReadRecord<FormattedGameMessage>();
        if (!context.Reader.IsBroken)
            ClientGenericActions.ClientReceiveGameMessage(message.format, message.args);
    }

    public void HandleNotifyRewardExp(MessageContext context)
    {
        // Tuple elements are evaluated from left to right, so the byte is read before the packed
        // number; swapping them would misread both.
        var (givenType, exp) = ((RewardGivenType)context.Reader.ReadByte(), context.Reader.ReadPackedInt());
        if (!context.Reader.IsBroken)
            ClientGenericActions.NotifyRewardExp(givenType, exp);
    }

    public void HandleNotifyRewardGold(MessageContext context)
    {
        var (givenType, gold) = ((RewardGivenType)context.Reader.ReadByte(), context.Reader.ReadPackedInt());
        if (!context.Reader.IsBroken)
            ClientGenericActions.NotifyRewardGold(givenType, gold);
    }

    public void HandleNotifyRewardItem(MessageContext context)
    {
        // ReadReward is shared with the currency handler because both messages have the same
        // layout; what dataId refers to depends on the handler.
        var (givenType, dataId, amount) = ReadReward(context.Reader);
        if (!context.Reader.IsBroken)
            ClientGenericActions.NotifyRewardItem(givenType, dataId, amount);
    }

    public void HandleNotifyRewardCurrency(MessageContext context)
    {
        var (givenType, dataId, amount) = ReadReward(context.Reader);
        if (!context.Reader.IsBroken)
            ClientGenericActions.NotifyRewardCurrency(givenType, dataId, amount);
    }

    public void HandleNotifyStorageOpened(MessageContext context)
    {
        var reader = context.Reader;
        // These five reads must stay in this order, as the fields carry no names on the wire.
        var storageType = (StorageType)reader.ReadByte();
        var storageOwnerId = reader.ReadString();
        var objectId = reader.ReadPackedUInt();
        var weightLimit = reader.ReadPackedInt();
        var slotLimit = reader.ReadPackedInt();
        if (!reader.IsBroken)
            ClientStorageActions.NotifyStorageOpened(storageType, storageOwnerId, objectId, weightLimit, slotLimit);
    }

    /// <summary>
    /// Closing has no payload, so there is no reader to check.
    /// </summary>
    public void HandleNotifyStorageClosed(MessageContext context) => ClientStorageActions.NotifyStorageClosed();

    public void HandleNotifyStorageItems(MessageContext context)
    {
        var items = context.Reader.ReadPackedList<CharacterItem>();
        if (!context.Reader.IsBroken)
            ClientStorageActions.NotifyStorageItemsUpdated(items);
    }

    /// <summary>
    /// Reads a type byte, then the data id, then the amount. The two ints have the same type, so
    /// the compiler wouldn't notice if they were swapped. The caller must check IsBroken before
    /// using the result.
    /// </summary>
    private static (RewardGivenType, int, int) ReadReward(NetReader reader) =>
        ((RewardGivenType)reader.ReadByte(), reader.ReadPackedInt(), reader.ReadPackedInt());
}
