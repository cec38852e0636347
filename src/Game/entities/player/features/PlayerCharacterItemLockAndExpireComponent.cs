/*
 * Sweeps the player's bag, equipment and weapon sets on the server about once a second, removes
 * what has expired and counts down the locks of bag items. EntityUpdate gathers the time since the
 * last sweep in _updatingTime, which UpdateNonEquipItems also reads, so it's reset only after the
 * sweep.
 */
namespace Torvane;

/// <summary>On the server: items that are lent for a time, or locked for one.</summary>
public partial class PlayerCharacterItemLockAndExpireComponent : BaseGameEntityComponent<BasePlayerCharacterEntity>
{
    public const float ITEM_UPDATE_DURATION = 1;

    private float _updatingTime;

    public override void EntityUpdate()
    {
        if (!Entity.IsServer)
            return;
        _updatingTime += Time.UnscaledDelta;
        // Time goes on gathering while a sweep has to wait. If recaching delays it by 0.3 seconds,
        // the locks are then counted down by 1.3, not by 1.
        if (_updatingTime < ITEM_UPDATE_DURATION || Entity.IsRecaching || Entity.IsDead())
            return;
        var now = Time.UnixSeconds;
        UpdateNonEquipItems(now);
        for (var i = Entity.EquipItems.Count - 1; i >= 0; i--)
        {
            if (HasExpired(Entity.EquipItems[i], now))
                Entity.EquipItems.RemoveAt(i);
        }
        UpdateWeapons(now);
        _updatingTime = 0;
    }

    private void UpdateNonEquipItems(long now)
    {
        var items = Entity.NonEquipItems;
        var isRemoved = false;
        // Backwards, because RemoveAt shifts the items behind it, and a forward loop would skip
        // one after each removal.
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            if (HasExpired(item, now))
            {
                isRemoved = true;
                // With limited slots an empty item takes the place, so the other items keep their
                // indexes.
                if (CurrentGameInstance.IsLimitInventorySlot)
                    items[i] = new CharacterItem();
                else
                    items.RemoveAt(i);
            }
            else if (item.NotEmptySlot() && item.IsLocked())
            {
                item.Update(_updatingTime);
                items[i] = item;
            }
        }
        if (isRemoved)
            Entity.FillEmptySlots();
    }

    private void UpdateWeapons(long now)
    {
        var sets = Entity.SelectableWeaponSets;
        // A set is never removed, only the expired hand emptied, so the indexes of the sets hold.
        for (var i = sets.Count - 1; i >= 0; i--)
        {
            var weapons = sets[i];
            var isLeftExpired = HasExpired(weapons.leftHand, now);
            var isRightExpired = HasExpired(weapons.rightHand, now);
            if (!isLeftExpired && !isRightExpired)
                continue;
            if (isLeftExpired)
                weapons.leftHand = new CharacterItem();
            if (isRightExpired)
                weapons.rightHand = new CharacterItem();
            sets[i] = weapons;
        }
    }

    /// <summary>
    /// An empty slot never counts as expired, so it isn't cleared again in each sweep.
    /// </summary>
    private static bool HasExpired(CharacterItem item, long now) => item.NotEmptySlot() && item.ShouldRemove(now);
}
