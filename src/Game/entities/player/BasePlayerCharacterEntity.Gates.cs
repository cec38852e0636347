/*
 * Decides from the player's present state whether he may act, how he turns and whether he may
 * handle items. The item checks share CanManageItems, so a condition for them belongs there. Using
 * an item has a check of its own.
 */
namespace Torvane;

/// <summary>Whoever trades, or is on the way to another map, leaves items alone.</summary>
public abstract partial class BasePlayerCharacterEntity
{
    public override bool CanDoActions(BaseSkill? skill = null) => base.CanDoActions(skill) && !IsDealing && !IsWarping;

    /// <summary>A blow goes where it was aimed, whichever way he steps.</summary>
    public override bool TurnsToItsWay => CanStepAway;

    /// <summary>
    /// Without a free step he turns swiftly at any time; with one, only while an attack or skill
    /// animation plays.
    /// </summary>
    public override bool TurnsSwiftly => !CanStepAway || IsPlayingAttackOrUseSkillAnimation();

    public override bool CanEquipItem() => CanManageItems();

    public override bool CanUnEquipItem() => CanManageItems();

    public override bool CanPickup() => CanManageItems();

    public override bool CanDropItem() => CanManageItems();

    public override bool CanRepairItem() => CanManageItems();

    public override bool CanRefineItem() => CanManageItems();

    public override bool CanEnhanceSocketItem() => CanManageItems();

    public override bool CanRemoveEnhancerFromItem() => CanManageItems();

    public override bool CanDismentleItem() => CanManageItems();

    public override bool CanSellItem() => CanManageItems();

    public override bool CanMoveItem() => CanManageItems();

    /// <summary>
    /// The base is asked last, and checkDead matters only to it.
    /// </summary>
    public override bool CanUseItem(bool checkDead = true) => !IsWarping && !IsDealing && base.CanUseItem(checkDead);

    /// <summary>
    /// CanDoActions brings in trading and the base's own conditions.
    /// </summary>
    private bool CanManageItems() => !IsWarping && !IsUpdatingItems && CanDoActions();
}
