using Engine.Net;

namespace Torvane;

/// <summary>
/// What somebody must be whose device asks for something. Each request and each call that a client may start names one of
/// these, and the server asks it right before the rule runs. What depends on the arguments, like a distance, is the rule's.
/// </summary>
public static class Sender
{
    /// <summary>Nothing is asked.</summary>
    public static bool IsAnybody(NetworkIdentity sender) => true;

    /// <summary>Himself, not what he drives.</summary>
    public static bool IsPlayer(NetworkIdentity sender) => Find(sender) is not null;

    public static bool IsAlive(NetworkIdentity sender) => Find(sender) is { } player && !player.IsDead();

    /// <summary>Alive, and busy with no fight, no trade and no way to another map.</summary>
    public static bool CanDoActions(NetworkIdentity sender) => Find(sender)?.CanDoActions() == true;

    // As before, and nobody else is at work on his things.
    public static bool CanMoveItem(NetworkIdentity sender) => Find(sender)?.CanMoveItem() == true;

    public static bool CanEquipItem(NetworkIdentity sender) => Find(sender)?.CanEquipItem() == true;

    public static bool CanUnEquipItem(NetworkIdentity sender) => Find(sender)?.CanUnEquipItem() == true;

    public static bool CanPickup(NetworkIdentity sender) => Find(sender)?.CanPickup() == true;

    public static bool CanDropItem(NetworkIdentity sender) => Find(sender)?.CanDropItem() == true;

    public static bool CanRefineItem(NetworkIdentity sender) => Find(sender)?.CanRefineItem() == true;

    public static bool CanEnhanceSocketItem(NetworkIdentity sender) => Find(sender)?.CanEnhanceSocketItem() == true;

    public static bool CanRemoveEnhancerFromItem(NetworkIdentity sender) => Find(sender)?.CanRemoveEnhancerFromItem() == true;

    // These need somebody who does it for him.
    public static bool CanSellToMerchant(NetworkIdentity sender) =>
        Find(sender) is { } player && player.CanSellItem() && player.NpcAction.AccessingNpcShopDialog(out _);

    public static bool CanLetRefine(NetworkIdentity sender) =>
        Find(sender) is { } player && player.CanRefineItem() && player.NpcAction.IsServed(NpcDialogType.RefineItem);

    public static bool CanLetDismantle(NetworkIdentity sender) =>
        Find(sender) is { } player && player.CanDismentleItem() && player.NpcAction.IsServed(NpcDialogType.DismantleItem);

    public static bool CanLetRepair(NetworkIdentity sender) =>
        Find(sender) is { } player && player.CanRepairItem() && player.NpcAction.IsServed(NpcDialogType.RepairItem);

    private static BasePlayerCharacterEntity? Find(NetworkIdentity sender) => sender.Get<BasePlayerCharacterEntity>();
}
