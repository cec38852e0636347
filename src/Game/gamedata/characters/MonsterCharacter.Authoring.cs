namespace Torvane;

// For tools that make monsters from a table. Nothing that was worked out from the old values is worked out anew.
public partial class MonsterCharacter
{
    public void SetWanderMoveSpeed(float speed) => wanderMoveSpeed = speed;

    public void SetCharacteristic(MonsterCharacteristic newCharacteristic) => characteristic = newCharacteristic;

    public void SetDefaultLevel(int level) => defaultLevel = level;

    public void SetExp(IncrementalMinMaxInt exp) => randomExp = exp;

    public void SetGold(IncrementalMinMaxInt gold) => randomGold = gold;

    public void SetDMG(DamageIncremental damage) => damageAmount = damage;

    public void SetInfoDMG(DamageType dmgType, float range, MissileDamageEntity? missile)
    {
        damageInfo = new DamageInfo { damageType = dmgType, hitOnlySelectedTarget = true };
        switch (dmgType)
        {
            case DamageType.Melee:
                (damageInfo.hitDistance, damageInfo.hitFov) = (range, 45);
                break;
            case DamageType.Missile:
                (damageInfo.missileDistance, damageInfo.missileSpeed, damageInfo.missileDamageEntity) = (range, 20, missile);
                break;
        }
    }

    /// <summary>Drops are set in their former place, which counts once the class is validated.</summary>
    public void SetMaxDrops(byte amount) => maxDropItems = amount;

    public void SetDrops(ItemDrop[] drops) => randomItems = drops;

    public ItemDrop[] GetDrops() => randomItems;
}
