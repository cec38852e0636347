namespace Torvane;

/// <summary>What players may give to each other.</summary>
public static class CharacterItemExtensions
{
    public static bool CanChangeHands(this CharacterItem item, out UITextKeys message)
    {
        if (item.IsEmptySlot() || item.ShouldRemove(Time.UnixSeconds))
            message = UITextKeys.UI_ERROR_INVALID_ITEM_DATA;
        else if (item.IsLocked())
            message = UITextKeys.UI_ERROR_ITEM_IS_LOCKED;
        else if (item.GetItem() is { restrictDealing: true } or { restrictTrade: true })
            message = UITextKeys.UI_ERROR_ITEM_DEALING_RESTRICTED;
        else
            message = UITextKeys.NONE;
        return message == UITextKeys.NONE;
    }

    /// <summary>Whether whoever was shown the one gets what he saw with the other; how many there are doesn't count.</summary>
    public static bool IsSameAs(this CharacterItem item, CharacterItem shown) =>
        item.dataId == shown.dataId
        && item.level == shown.level
        && item.exp == shown.exp
        && item.ammo == shown.ammo
        && item.durability == shown.durability
        && item.expireTime == shown.expireTime
        && item.randomSeed == shown.randomSeed
        && item.version == shown.version
        && item.Sockets.SequenceEqual(shown.Sockets);
}
