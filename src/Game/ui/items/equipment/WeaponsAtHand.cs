using Torvane;

namespace Brevant;

/// <summary>
/// What makes room for a weapon of another kind moves to the free place beside it: there it's one key away, not at the bottom of the bag. The
/// hands are watched, so this holds however the new one was put on.
/// </summary>
public sealed class WeaponsAtHand : Component
{
    private const double LongestWait = 5; // the bag hears of it after the hands

    /// <summary>For whoever waits until all has found its place.</summary>
    public static bool AreMoving { get; private set; }

    private readonly List<(string Id, InventoryType Hand)> replaced = [];
    private BasePlayerCharacterEntity? owner;
    private byte set;
    private CharacterItem right = CharacterItem.Empty;
    private CharacterItem left = CharacterItem.Empty;
    private double until;
    private bool isAsked;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { EquipWeapons: { } hands } player || !player.Exists())
            return;
        if (owner != player || set != player.EquipWeaponSet)
            replaced.Clear();
        else if (Keeps(player, right, hands.rightHand))
            Remember(hands);
        (owner, set, right, left) = (player, player.EquipWeaponSet, hands.rightHand, hands.leftHand);
        if (replaced.Count > 0)
            KeepAtHand(player);
        AreMoving = replaced.Count > 0;
    }

    protected override void OnDisabled() => AreMoving = false;

    /// <summary>What has a hotkey is at hand in the bag, too, and that key would only take it off from here.</summary>
    internal static bool Keeps(BasePlayerCharacterEntity player, CharacterItem before, CharacterItem now) =>
        before.id != now.id && IsStillWanted(before, now) && FindFreeSet(player) is not null && !HasHotkey(player, before);

    // A better one of the same kind takes its place for good.
    private static bool IsStillWanted(CharacterItem before, CharacterItem now) =>
        before.GetWeaponItem() is { } old && now.GetWeaponItem() is { } weapon && (old.WeaponType != weapon.WeaponType || Strength(before) > Strength(now));

    private static float Strength(CharacterItem weapon)
    {
        var damage = weapon.GetWeaponItem().GetDamageAmount(weapon.level, 1).Value;
        return damage.min + damage.max;
    }

    private void Remember(EquipWeapons hands)
    {
        (until, isAsked) = (Time.UnscaledNow + LongestWait, false);
        replaced.Clear();
        replaced.Add((right.id, InventoryType.EquipWeaponRight));
        if (left.NotEmptySlot() && left.id != hands.leftHand.id)
            replaced.Add((left.id, InventoryType.EquipWeaponLeft));
    }

    // One after the other: each changes the places of what is left in the bag.
    private void KeepAtHand(BasePlayerCharacterEntity player)
    {
        var (id, hand) = replaced[0];
        var index = player.IndexOfNonEquipItem(id);
        if (isAsked && index < 0)
        {
            replaced.RemoveAt(0);
            isAsked = false;
        }
        else if (Time.UnscaledNow > until)
        {
            replaced.Clear();
        }
        else if (!isAsked && index >= 0 && FindFreeSet(player, hand) is { } free)
        {
            isAsked = true;
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                index, hand, free, ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
        }
    }

    private static byte? FindFreeSet(BasePlayerCharacterEntity player, InventoryType hand = InventoryType.EquipWeaponRight)
    {
        for (byte i = 0; i < GameInstance.Singleton.maxEquipWeaponSet; i++)
        {
            if (i != player.EquipWeaponSet
                && (i >= player.SelectableWeaponSets.Count
                    || player.SelectableWeaponSets[i] is var hands && hands.leftHand.IsEmptySlot() && (hand == InventoryType.EquipWeaponLeft || hands.rightHand.IsEmptySlot())))
                return i;
        }
        return null;
    }

    private static bool HasHotkey(BasePlayerCharacterEntity player, CharacterItem item)
    {
        for (var i = 0; i < player.Hotkeys.Count; i++)
        {
            if (player.Hotkeys[i].type == HotkeyType.Item && (player.Hotkeys[i].relateId == item.id || player.Hotkeys[i].relateId == item.GetItem()?.Id))
                return true;
        }
        return false;
    }
}
