/*
 * Answers questions about an item's condition by combining its own fields with the definition that
 * the getters look up. Where the definition or role is missing, the methods that read it fall back
 * to 0, false or a default value instead of throwing.
 */
namespace Torvane;

public partial class CharacterItem
{
    public int GetMaxStack() => GetItem()?.MaxStack ?? 0;

    public bool IsFull() => amount == GetMaxStack();

    public float GetMaxDurability() => GetEquipmentItem()?.MaxDurability ?? 0;

    /// <summary>
    /// A maximum of 0 means that the item can't break, so its durability of 0 isn't taken for
    /// damage.
    /// </summary>
    public bool IsBroken() => GetMaxDurability() > 0 && durability <= 0;

    public bool IsLocked() => lockRemainsDuration > 0;

    public void Lock(float duration) => lockRemainsDuration = duration;

    /// <summary>
    /// May go below 0, which IsLocked treats as unlocked.
    /// </summary>
    public void Update(float deltaTime) => lockRemainsDuration -= deltaTime;

    /// <summary>
    /// An item still lasts through the second in which it expires.
    /// </summary>
    public bool ShouldRemove(long currentTime) => expireTime > 0 && expireTime < currentTime;

    public bool IsAmmoEmpty() => GetWeaponItem() is { AmmoCapacity: >= 1 } && ammo == 0;

    /// <summary>
    /// Anything without a magazine counts as full here and as not empty above, so neither answer
    /// asks for a reload.
    /// </summary>
    public bool IsAmmoFull() => GetWeaponItem() is not { AmmoCapacity: >= 1 } weapon || ammo >= weapon.AmmoCapacity;

    public bool HasAmmoToReload(ICharacterData character) =>
        GetWeaponItem() is { } weapon && character.CountAmmos(weapon.WeaponType?.RequireAmmoType, GetItem()!.Tier) > 0;

    /// <summary>How much of its armour or damage is left, as a fraction.</summary>
    public float GetEquipmentStatsRate() => GameInstance.Singleton.GameplayRule.GetEquipmentStatsRate(this);

    public KeyValuePair<DamageElement?, float> GetArmorAmount() =>
        GetDefendItem() is { } item ? item.GetArmorAmount(level, GetEquipmentStatsRate()) : default;

    public KeyValuePair<DamageElement?, MinMaxFloat> GetDamageAmount() =>
        GetWeaponItem() is { } item ? item.GetDamageAmount(level, GetEquipmentStatsRate()) : default;

    public float GetWeaponDamageBattlePoints()
    {
        if (GetWeaponItem() is null)
            return 0;
        var (element, damage) = GetDamageAmount();
        element ??= GameInstance.Singleton.DefaultDamageElement;
        // Takes the average damage times the element's score: 10 to 20 at a score of 2 gives 30.
        return (damage.min + damage.max) * element.DamageBattlePointScore * 0.5f;
    }

    /// <summary>What a pet needs for its next level.</summary>
    public int GetNextLevelExp()
    {
        if (GetPetItem() is null || level < 1)
            return 0;
        var expTree = GameInstance.Singleton.ExpTree;
        // Level 1 reads the first entry. Past the end of the table the answer is 0, as for
        // something that isn't a pet.
        return level <= expTree.Length ? expTree[level - 1] : 0;
    }
}
