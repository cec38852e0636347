/*
 * Rates a monster's weapon by the mean damage of its hands, and gives one summoned by a player
 * that player's weapon and armor tiers.
 */
namespace Torvane;

public partial class MonsterCharacterEntity
{
    protected override bool HasEquipment => false;

    protected override void CacheWeaponTier()
    {
        // Only the stronger hand counts: hands that average 10 and 14 give 14, not 24.
        WeaponDamageAvarage = MathF.Max(Average(CachedData.LeftHandDamages), Average(CachedData.RightHandDamages));
        if (Summoner.Exists() && Summoner is PlayerCharacterEntity player)
            WeaponTier = player.WeaponTier;
    }

    protected override void CacheEquipmentTier()
    {
        if (Summoner.Exists() && Summoner is PlayerCharacterEntity player)
            ArmorTier = player.ArmorTier;
    }

    private static float Average(Dictionary<DamageElement, MinMaxFloat> damages)
    {
        var sum = GameDataHelpers.GetSumDamages(damages);
        return (sum.min + sum.max) / 2;
    }
}
