namespace Torvane;

// What most uses have in common.
public abstract partial class UsableItem
{
    /// <summary>Whether it would do something for him, as he is now and with what he has.</summary>
    public virtual bool CanHelp(BasePlayerCharacterEntity user, out UITextKeys why)
    {
        why = UITextKeys.NONE;
        return true;
    }

    /// <summary>Takes one unit, if its holder may use it now.</summary>
    protected static bool TryTakeOne(BaseCharacterEntity user, int itemIndex, CharacterItem item) => TryTakeOne(user, itemIndex, item.level);

    internal static bool TryTakeOne(BaseCharacterEntity user, int itemIndex, int level) =>
        level > 0 && user.CanUseItem(true) && TakeOne(user, itemIndex);

    /// <summary>For what only the dead can use.</summary>
    protected static bool TryTakeOneWhenDead(BaseCharacterEntity user, int itemIndex, CharacterItem item) =>
        item.level > 0 && user.IsDead() && TakeOne(user, itemIndex);

    /// <summary>Takes one unit for the way, and gives it back if the way is closed.</summary>
    protected static bool TryWarp(
        BasePlayerCharacterEntity player, int itemIndex, CharacterItem item,
        WarpPortalType portalType, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    {
        if (!player.CurrentGameManager.MayLeave(player, mapName, () => player.ServerUseItem(player.IndexOfNonEquipItem(item.id))))
            return false;
        var isOpen = player.CurrentGameManager.CanReach(player, mapName);
        var unit = item.Clone();
        unit.amount = 1;
        if (isOpen && !TryTakeOne(player, itemIndex, item))
            return false;
        // Whoever can't go there is told so.
        player.CurrentGameManager.WarpCharacter(portalType, player, mapName, position, overrideRotation, rotation, GiveBack);
        return isOpen;

        void GiveBack()
        {
            player.IncreaseItems(unit);
            player.FillEmptySlots();
        }
    }

    protected static void Tell(BaseCharacterEntity user, UITextKeys message) =>
        GameInstance.ServerGameMessageHandlers?.SendGameMessage(user.ConnectionId, message);

    /// <summary>Tells why, and is false: nothing was used.</summary>
    protected internal static bool Refuse(BaseCharacterEntity user, UITextKeys reason)
    {
        Tell(user, reason);
        return false;
    }

    protected static bool RefuseBelow(int level, BasePlayerCharacterEntity user)
    {
        Refuse(user, UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL);
        user.TellNeededLevel(level);
        return false;
    }

    protected static bool TakeOne(BaseCharacterEntity user, int itemIndex)
    {
        if (!user.DecreaseItemsByIndex(itemIndex, 1, false))
            return false;
        user.FillEmptySlots();
        return true;
    }
}
