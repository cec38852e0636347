namespace Torvane;

public partial class CharacterDataCache
{
    public CharacterDataCache GetCaches(ICharacterData characterData)
    {
        if (!IsRecaching)
            return this;
        // Cleared first: the rules read this cache again while it is made.
        IsRecaching = false;
        try
        {
            Recache(characterData);
        }
        catch
        {
            IsRecaching = true; // half-made totals must not stay
            throw;
        }
        return this;
    }

    private void Recache(ICharacterData data)
    {
        ClearTables();
        var oldBattlePoints = BattlePoints;
        data.GetAllStats(
            true,
            true,
            true,
            onGetStats: SetStats,
            onGetAttributes: SetAttributes,
            onGetResistances: SetResistances,
            onGetArmors: SetArmors,
            onGetRightHandDamages: SetRightHandDamages,
            onGetRightHandWeaponDamage: SetRightHandWeaponDamage,
            onGetLeftHandDamages: SetLeftHandDamages,
            onGetLeftHandWeaponDamage: SetLeftHandWeaponDamage,
            onGetSkills: SetSkills,
            onGetEquipmentSets: SetEquipmentSets,
            onGetIncreasingDamages: SetIncreaseDamages,
            onGetIncreasingDamagesRate: SetIncreaseDamagesRate
        );
        if (data.GetDatabase() is { } database)
            BaseMoveSpeed = database.Stats.baseStats.moveSpeed;
        MeasureItems(data);
        GatherAilments(data);
        BattlePoints = Numbers.CeilToInt(SumBattlePoints(data));
        if (BattlePoints != oldBattlePoints && ReferenceEquals(data, GameInstance.PlayingCharacter))
            ClientGenericActions.NotifyBattlePointsChanged(BattlePoints - oldBattlePoints);
        FindHandItems(data);
    }

    private void ClearTables()
    {
        Attributes.Clear();
        Resistances.Clear();
        Armors.Clear();
        RightHandDamages.Clear();
        LeftHandDamages.Clear();
        IncreaseDamages.Clear();
        IncreaseDamagesRate.Clear();
        Skills.Clear();
        EquipmentSets.Clear();
        GainsInDamage.Clear();
        // A weapon that was put away hurts nobody.
        RightHandWeaponDamage = LeftHandWeaponDamage = null;
    }

    private void MeasureItems(ICharacterData data)
    {
        var game = GameInstance.Singleton;
        TotalItemWeight = game.gameplayRule.GetTotalWeight(data, stats);
        TotalItemSlot = game.gameplayRule.GetTotalSlot(data, stats);
        LimitItemWeight = game.gameplayRule.GetLimitWeight(data, stats);
        LimitItemSlot = game.gameplayRule.GetLimitSlot(data, stats);
        IsOverweight =
            game.IsLimitInventorySlot && LimitItemSlot < TotalItemSlot
            || game.IsLimitInventoryWeight && TotalItemWeight > LimitItemWeight;
    }

    private void GatherAilments(ICharacterData data)
    {
        ClearAilments();
        if (data.PassengingVehicleEntity is { } vehicle && vehicle.Exists())
            UpdateAppliedAilments(vehicle.GetBuff());
        foreach (var buff in data.Buffs)
        {
            if (AllAilmentsWereApplied())
                return;
            UpdateAppliedAilments(buff.GetBuff());
        }
        foreach (var summon in data.Summons)
        {
            if (AllAilmentsWereApplied())
                return;
            UpdateAppliedAilments(summon.GetBuff());
        }
        foreach (var (skill, level) in Skills)
        {
            if (AllAilmentsWereApplied())
                return;
            if (!skill.IsActive && skill.IsBuff)
                UpdateAppliedAilments(skill.GetCacheBuff(level));
        }
    }

    private float SumBattlePoints(ICharacterData data)
    {
        var sum = 0f;
        foreach (var (attribute, amount) in Attributes)
            sum += amount * attribute.battlePointScore;
        foreach (var (skill, level) in Skills)
            sum += skill.battlePointScore * level;
        foreach (var (element, amount) in Resistances)
            sum += amount * element.ResistanceBattlePointScore;
        foreach (var (element, amount) in Armors)
            sum += amount * element.ArmorBattlePointScore;
        foreach (var (element, damage) in RightHandDamages)
            sum += (damage.min + damage.max) * element.DamageBattlePointScore * 0.5f;
        foreach (var (element, damage) in LeftHandDamages)
            sum += (damage.min + damage.max) * element.DamageBattlePointScore * 0.5f;
        var hands = data.EquipWeapons;
        if (hands.NotEmptyRightHandSlot())
            sum += hands.rightHand.GetWeaponDamageBattlePoints();
        if (hands.NotEmptyLeftHandSlot())
            sum += hands.leftHand.GetWeaponDamageBattlePoints();
        return sum + GameInstance.Singleton.gameplayRule.GetBattlePointFromCharacterStats(stats);
    }

    private void FindHandItems(ICharacterData data)
    {
        var hands = data.EquipWeapons;
        IsRightHandItemAvailable = hands.GetRightHandWeaponItem() is not null;
        IsLeftHandItemAvailable = hands.GetLeftHandWeaponItem() is not null;
        if (IsRightHandItemAvailable)
            RightHandItem = hands.rightHand;
        if (IsLeftHandItemAvailable)
            LeftHandItem = hands.leftHand;
        if (IsRightHandItemAvailable || IsLeftHandItemAvailable)
            return;
        IsRightHandItemAvailable = true;
        RightHandItem = CharacterItem.CreateDefaultWeapon();
    }
}
