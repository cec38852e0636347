/*
 * Works out the cached tiers of the player's weapons and armour, and the effects of tagged buffs.
 * CacheWeaponTier and CacheEquipmentTier share ArmorTier and ShieldTier and may run in either
 * order: each leaves the shield counted once.
 */
namespace Torvane;

public partial class PlayerCharacterEntity
{
    /// <summary>
    /// A plain piece of tier 12 adds 12 / 6 = 2. An accessory is divided twice, so the same tier
    /// adds a third.
    /// </summary>
    private const float ArmorPieces = 6;
    private const float ShieldShare = 7;

    protected override void CacheWeaponTier()
    {
        var hands = EquipWeapons;
        CharacterItem?[] items = [hands.leftHand, hands.rightHand];
        var damage = 0f;
        foreach (var item in items)
        {
            if (item.IsEmptySlot() || item!.GetWeaponItem() is null)
                continue;
            var amount = item.GetDamageAmount().Value;
            damage = MathF.Max(damage, (amount.min + amount.max) / 2);
        }
        // Without a weapon the last average stays. Otherwise the stronger hand counts: 10 to 20
        // gives 15.
        if (damage > 0)
            WeaponDamageAvarage = damage;
        WeaponTier = FindWeaponTier(hands);

        var shield = hands.leftHand.NotEmptySlot() && hands.leftHand!.GetShieldItem() is not null
            ? MathF.Max(GetItemTier(hands.leftHand) / ShieldShare, 0)
            : 0;
        // Swaps the old share for the new without summing the armour again: 5 with an old share of
        // 1 and a new one of 2 becomes 6. ShieldTier must be replaced afterwards, not before.
        ArmorTier += shield - ShieldTier;
        ShieldTier = shield;
    }

    protected override float FindWeaponTier(EquipWeapons hands)
    {
        return MathF.Max(MathF.Max(FindTier(hands.leftHand), FindTier(hands.rightHand)) + artifactTier + soulTier * soulWeaponTierRatio, 0);

        float FindTier(CharacterItem? item) => item.IsEmptySlot() || item!.GetWeaponItem() is null ? 0 : MathF.Max(GetItemTier(item), 0);
    }

    protected override void CacheEquipmentTier()
    {
        var sum = 0f;
        foreach (var entry in equipItems)
        {
            if (entry.IsEmptySlot() || entry.GetArmorItem() is not { ArmorType: { } type })
                continue;
            if (type.IsGuildBadge || type.IsSkin || type.IsArtifact || type.IsSoul)
                continue;
            var tier = MathF.Max(GetItemTier(entry), 0);
            sum += type.IsAccessary ? tier / ArmorPieces : tier;
        }
        ArmorTier = sum / ArmorPieces + ShieldTier;
    }

    protected override void CacheBuff()
    {
        // Everything is reset first, so an effect ends with its buff.
        IsNoExp = IsReduceDebuffByHalf = false;
        ExtraKi = AutoPick = 0;
        LearningRate = 1;
        foreach (var buff in buffs)
        {
            switch (buff.GetBuff().GetBuff().tag)
            {
                case "no_exp":
                    IsNoExp = true;
                    break;
                case "autopick":
                    AutoPick = 1;
                    break;
                case "autopick_noe":
                    AutoPick = 2;
                    break;
                case "extra_ki_1":
                    ExtraKi = 1;
                    break;
                case "cleansing_charm":
                    IsReduceDebuffByHalf = true;
                    break;
                case "double_learning":
                    // Adds rather than doubles: two such buffs give 3, not 4.
                    LearningRate++;
                    break;
            }
        }
    }
}
