namespace Torvane;

/// <summary>Finds what the tool in hand can work on, and what lies about.</summary>
public partial class BrevantCharacterController
{
    private const string TreeTag = "Tree";
    private const double AdviceAgainDelay = 60;

    private bool showMessageCanHarvest;
    private double _nextTreeAdvice;
    private bool _isToolFitting = true;
    private BaseGameEntity? _pickedPlant;

    /// <summary>Only what the weapon in the right hand can work on.</summary>
    public T? FindNearestHervestable<T>(float distance, int dataID) where T : HarvestableEntity
    {
        if (PlayingCharacterEntity is not { } character)
            return null;
        var nearest = new Nearest<T>();
        _isToolFitting = false;
        var weaponType = character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType;
        var count = character.FindPhysicFunctions.OverlapObjects(
            character.EntityTransform.Position, distance, 1 << CurrentGameInstance.harvestableLayer);
        for (var i = 0; i < count && !nearest.IsNext; i++)
        {
            if (FindDamageable<T>(character, i) is not { } harvestable || !IsWorkedWith(harvestable, weaponType))
                continue;
            _isToolFitting = true;
            if (harvestable != nearest.Entity
                && !harvestable.IsHideOrDead()
                && (dataID == 0 || harvestable.harvestable.DataId == dataID)
                && !SafeArea.IsAt(harvestable.EntityTransform.Position))
                TryNearer(ref nearest, character, harvestable, isReachableWithoutWay: true);
        }
        _isToolFitting |= count == 0;
        if (!_isToolFitting && !showMessageCanHarvest)
        {
            showMessageCanHarvest = true;
            Tell("TEXT_GATHER_WITHOUT_TOOL");
        }
        return nearest.Entity;
    }

    public T? FindNearestItemDrop<T>(float distance) where T : ItemDropEntity
    {
        if (PlayingCharacterEntity is not { } character)
            return null;
        var nearest = new Nearest<T>();
        var count = character.FindPhysicFunctions.OverlapObjects(
            character.EntityTransform.Position, distance, 1 << CurrentGameInstance.itemDropLayer);
        for (var i = 0; i < count && !nearest.IsNext; i++)
        {
            // What was asked for in vain isn't worth the way now.
            if (character.FindPhysicFunctions.GetOverlapObject(i).Get<ItemDropEntity>() is T drop
                && drop.Exists()
                && drop != nearest.Entity
                && drop.CanPickupActivate()
                && !IsAskedFor(drop, WalkAgainDelay)
                && !SafeArea.IsAt(drop.EntityTransform.Position))
                TryNearer(ref nearest, character, drop, isReachableWithoutWay: true);
        }
        return nearest.Entity;
    }

    public override void OnUseSkillOnEntity() =>
        _pickedPlant = TryGetAttackingEntity<IDamageableEntity>(out var target) ? target.Entity : null;

    // In a wood many clicks hit trunks that nobody wants to fell.
    protected override void OnClickScenery(GameObject found)
    {
        if (found.Tag != TreeTag || Time.UnscaledNow < _nextTreeAdvice)
            return;
        _nextTreeAdvice = Time.UnscaledNow + AdviceAgainDelay;
        Tell("TEXT_WHICH_TREES");
    }

    private ITargetableEntity? FindNextToGather() =>
        FindNearestHervestable<HarvestableEntity>(SearchDistance, 0) ?? (ITargetableEntity?)FindNearestItemDrop<ItemDropEntity>(SearchDistance);

    private bool IsWorkInVain()
    {
        if (!TryGetAttackingEntity<IDamageableEntity>(out var target)
            || target.Entity is not HarvestableEntity harvestable
            || IsWorkedWith(harvestable, PlayingCharacterEntity!.EquipWeapons.GetRightHandWeaponItem()?.WeaponType))
            return false;
        if (harvestable.harvestable is { harvestEffectivenesses.Length: > 0 })
            Tell("TEXT_REST_NO_TOOL");
        else if (harvestable != _pickedPlant) // after the skill the character goes on with his weapon
            Tell("TEXT_PICK_BY_SKILL");
        return true;
    }

    private static void Tell(string key) =>
        ClientGenericActions.ClientReceiveGameMessage(UIFormatKeys.UI_FORMAT_SIMPLE, [LocalizeManager.Instance.GetText(key)]);

    private static bool IsWorkedWith(HarvestableEntity harvestable, WeaponType? weaponType)
    {
        if (!weaponType.Exists() || !harvestable.harvestable.Exists())
            return false;
        foreach (var effectiveness in harvestable.harvestable.harvestEffectivenesses)
        {
            if (effectiveness.weaponType.Exists() && effectiveness.weaponType.Id == weaponType.Id)
                return true;
        }
        return false;
    }
}
