/*
 * Writes notices to single clients, each under its own message type. Some methods pass a ready
 * message to Server, others write the fields themselves, and there the order and kind of the
 * writes are the format that the reader must match. Manager is fetched in OnCreated and leads to
 * Server, so nothing can be sent earlier. The reward notices all end in NotifyReward, which drops
 * those that have no amount or no receiver.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Puts every notice of the server on its way to one client.</summary>
public partial class DefaultServerGameMessageHandlers : Component, IServerGameMessageHandlers
{
    public BaseGameNetworkManager Manager { get; private set; } = null!;

    /// <summary>
    /// Read from Manager each time and not kept, so it is always the server that Manager has at
    /// that moment.
    /// </summary>
    private NetworkServer Server => Manager.Server;

    protected override void OnCreated() => Manager = Get<BaseGameNetworkManager>()!;

    /// <summary>
    /// The key travels as a ushort, so only values up to 65,535 arrive unchanged.
    /// </summary>
    public void SendGameMessage(long connectionId, UITextKeys message) =>
        Server.Send(connectionId, GameNetworkingConsts.GameMessage, writer => writer.WritePackedUShort((ushort)message));

    public void SendFormattedGameMessage(long connectionId, UIFormatKeys format, string[] args) =>
        Server.Send(connectionId, GameNetworkingConsts.FormattedGameMessage, new FormattedGameMessage { format = format, args = args });

    public void NotifyRewardExp(long connectionId, RewardGivenType givenType, int exp) =>
        NotifyReward(connectionId, GameNetworkingConsts.NotifyRewardExp, givenType, exp);

    public void NotifyRewardGold(long connectionId, RewardGivenType givenType, int gold) =>
        NotifyReward(connectionId, GameNetworkingConsts.NotifyRewardGold, givenType, gold);

    /// <summary>
    /// NotifyReward takes the amount before the id, the reverse of the order here. Both are ints,
    /// so a mix-up would still compile.
    /// </summary>
    public void NotifyRewardItem(long connectionId, RewardGivenType givenType, int dataId, int amount) =>
        NotifyReward(connectionId, GameNetworkingConsts.NotifyRewardItem, givenType, amount, dataId);

    public void NotifyRewardCurrency(long connectionId, RewardGivenType givenType, int dataId, int amount) =>
        NotifyReward(connectionId, GameNetworkingConsts.NotifyRewardCurrency, givenType, amount, dataId);

    /// <summary>With what has changed in the player's bag, so that his device never knows an item in both places or in none.</summary>
    public void NotifyStorageItems(long connectionId, List<CharacterItem> storageItems) =>
        Manager.SendWithChanges(connectionId, () =>
            Server.Send(connectionId, GameNetworkingConsts.NotifyStorageItemsUpdated, writer => writer.WritePackedList(storageItems)));

    public void NotifyStorageOpened(
        long connectionId, StorageType storageType, string storageOwnerId, uint objectId, int weightLimit, int slotLimit) =>
        Server.Send(connectionId, GameNetworkingConsts.NotifyStorageOpened, writer =>
        {
            // The reader has to take these five in the same order, since no names or tags are
            // written with them.
            writer.WriteByte((byte)storageType);
            writer.WriteString(storageOwnerId);
            writer.WritePackedUInt(objectId);
            writer.WritePackedInt(weightLimit);
            writer.WritePackedInt(slotLimit);
        });

    /// <summary>
    /// Has no content, because the message type says it all.
    /// </summary>
    public void NotifyStorageClosed(long connectionId) => Server.Send(connectionId, GameNetworkingConsts.NotifyStorageClosed, static _ => { });

    // Monsters are rewarded, too, but nobody looks on.
    private void NotifyReward(long connectionId, ushort messageType, RewardGivenType givenType, int amount, int? dataId = null)
    {
        // An amount of 0 or less isn't worth a notice, and a negative connection means that there
        // is no client. Connection 0 counts as a real one.
        if (amount < 1 || connectionId < 0)
            return;
        Server.Send(connectionId, messageType, writer =>
        {
            writer.WriteByte((byte)givenType);
            // Left out entirely for exp and gold, so the reader must know from the message type
            // whether an id comes before the amount. An id of 0 is still written, as only null
            // means none.
            if (dataId is { } id)
                writer.WritePackedInt(id);
            writer.WritePackedInt(amount);
        });
    }
}
