/*
 * Searches by layer around the character for harvestable things and dropped items, and tells the
 * player what to do when a blow or click finds no work. Gathering takes the nearest thing that
 * suits the tool in the right hand, then drops wanted for open tasks, then other drops. Blows by
 * key use a shorter search before the character, whose result decides between silence, advice on
 * the tool and advice on the place. Small fields remember what was last told, clicked or picked,
 * so that the same advice isn't repeated at each try.
 */
namespace Torvane;

/// <summary>Finds what the tool in hand can work on, and what lies about.</summary>
public partial class BrevantCharacterController
{
    internal const string TreeTag = "Tree";
    private const string FenceTag = "Fence";
    private const double AdviceAgainDelay = 60;
    private const float BlowReach = 2;
    private const float BlowFov = 90;

    private bool showMessageCanHarvest;
    private double _nextTreeAdvice;
    private bool _isToolFitting = true;
    private bool _isToolInHand = true;
    private BaseGameEntity? _pickedPlant;
    private HarvestableEntity? _struckInVain;
    /// <summary>
    /// Holds the last clicked object even if no advice came of it, since only a second click in a
    /// row on the same one counts as meant.
    /// </summary>
    private GameObject? _clickedScenery;

    /// <summary>Only what the weapon in the right hand can work on.</summary>
    public T? FindNearestHervestable<T>(float distance, int dataID) where T : HarvestableEntity
    {
        if (PlayingCharacterEntity is not { } character)
            return null;
        var tool = character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType;
        // Noted before the search, so it is up to date even when nothing is found.
        _isToolInHand = Tools.IsTool(tool);
        var found = FindWorkFor<T>(character, tool, distance, dataID, out var count, out _isToolFitting);
        // The advice below is only for a search that found nothing and where TakesOtherTool hasn't
        // answered true; otherwise the caller gets the result at once.
        if (found is not null || TakesOtherTool(character))
            return found;
        // With nothing at all in range no tool could be wrong: a count of 0 turns the false from
        // FindWorkFor into true, and no advice follows.
        _isToolFitting |= count == 0;
        if (!_isToolFitting && !showMessageCanHarvest)
        {
            // Set before telling, so that the searches that follow stay silent as long as it is
            // true.
            showMessageCanHarvest = true;
            var texts = LocalizeManager.Instance;
            ClientGenericActions.Tell(FindToolAtHand(character, distance) is { } other
                ? TextFormat.Format(texts.GetText("TEXT_GATHER_WITH_TOOL"), other.Title)
                : texts.GetText("TEXT_GATHER_WITHOUT_TOOL"));
        }
        return null;
    }

    /// <summary>
    /// The count is of raw hits on the layer, before any test, and isFitting says whether the tool
    /// suits one of those looked at. Both serve the advice of the caller, not the choice of the
    /// result.
    /// </summary>
    private T? FindWorkFor<T>(BasePlayerCharacterEntity character, WeaponType? tool, float distance, int dataID, out int count, out bool isFitting)
        where T : HarvestableEntity
    {
        var nearest = new Nearest<T>();
        isFitting = false;
        count = character.FindPhysicFunctions.OverlapObjects(character.EntityTransform.Position, distance, 1 << CurrentGameInstance.harvestableLayer);
        for (var i = 0; i < count && !nearest.IsNext; i++)
        {
            if (FindDamageable<T>(character, i) is not { } harvestable || !Tools.IsFor(harvestable, tool))
                continue;
            // Set before the tests below: a felled tree or one too far from the work place still
            // shows that the tool is right, so the player isn't sent for another.
            isFitting = true;
            // One thing may be hit by several of its colliders, so the nearest so far isn't
            // measured again. A dataID of 0 accepts any kind.
            if (harvestable != nearest.Entity
                && !harvestable.IsHideOrDead()
                && (dataID == 0 || harvestable.harvestable.DataId == dataID)
                && IsNearWorkPlace(harvestable.EntityTransform.Position)
                && !SafeArea.IsAt(harvestable.EntityTransform.Position))
                TryNearer(ref nearest, character, harvestable, isReachableWithoutWay: true);
        }
        return nearest.Entity;
    }

    /// <summary>Something that the character carries, but not in hand, and that works on what is near.</summary>
    private BaseItem? FindToolAtHand(BasePlayerCharacterEntity character, float distance)
    {
        var count = character.FindPhysicFunctions.OverlapObjects(character.EntityTransform.Position, distance, 1 << CurrentGameInstance.harvestableLayer);
        // The order of the carried items decides, not the distance: the first item that works on
        // anything in range is named.
        foreach (var item in Tools.FindCarried(character))
        {
            for (var i = 0; i < count; i++)
            {
                if (FindDamageable<HarvestableEntity>(character, i) is { } harvestable && Tools.IsFor(harvestable, item.WeaponType))
                    return (BaseItem)item;
            }
        }
        return null;
    }

    public T? FindNearestItemDrop<T>(float distance) where T : ItemDropEntity => FindNearestItemDrop<T>(distance, onlyForQuests: false);

    /// <summary>
    /// With onlyForQuests a drop must also be wanted for an open task. FindNextToGather asks this
    /// way first, so a wanted drop wins however much nearer another one lies.
    /// </summary>
    private T? FindNearestItemDrop<T>(float distance, bool onlyForQuests) where T : ItemDropEntity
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
                && !_askedDrops.Contain(drop, WalkAgainDelay)
                && (!onlyForQuests || OpenTasks.Want(drop, character))
                && IsNearWorkPlace(drop.EntityTransform.Position)
                && !SafeArea.IsAt(drop.EntityTransform.Position))
                TryNearer(ref nearest, character, drop, isReachableWithoutWay: true);
        }
        return nearest.Entity;
    }

    public override void OnUseSkillOnEntity()
    {
        _isForOneArrow = false;
        _meant = default;
        (_isFightingOn, _isSentToFoe) = (true, false);
        // Remembered for TellWhatItTakes, which would otherwise advise the skill for the very
        // plant it was just used on.
        _pickedPlant = TryGetAttackingEntity<IDamageableEntity>(out var target) ? target.Entity : null;
        _inRing = target?.Entity as BaseCharacterEntity;
        ChooseFirst(_inRing);
        // Can only end the following, never begin it: without a target it stays as it was, and
        // with one it ends if the work there is in vain.
        _isFollowingTarget &= target is null || !IsWorkInVain(target);
    }

    protected override bool IsLookedPast(GameObject found) => found.Tag is TreeTag or FenceTag;

    // In a wood many clicks hit trunks that nobody wants to fell, and more of them in a fight. Who clicks one again means it.
    protected override void OnClickScenery(GameObject found)
    {
        if (found.Tag != TreeTag && found.Get<Engine.Space.PlantedThing>() is not null)
            TellWhereToWork();
        var isMeant = found == _clickedScenery;
        _clickedScenery = found;
        if (!isMeant || found.Tag != TreeTag || Time.UnscaledNow < _nextTreeAdvice || SelectedEntity.Exists() || IsThreatened())
            return;
        // The wait begins only when the advice is really given, not at clicks turned down above.
        // Told at 100 seconds of unscaled time, it can come again from 160 on.
        _nextTreeAdvice = Time.UnscaledNow + AdviceAgainDelay;
        ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_WHICH_TREES"));
    }

    // Nobody leaves the last ears of wheat for a branch.
    private ITargetableEntity? FindNextToGather() =>
        FindNearestHervestable<HarvestableEntity>(SearchDistance, 0)
        ?? (ITargetableEntity?)FindNearestItemDrop<ItemDropEntity>(SearchDistance, onlyForQuests: true)
        ?? FindNearestItemDrop<ItemDropEntity>(SearchDistance);

    // Blows by key hit whatever stands there, and in a fight nobody means a tree. Who strikes the same thing again has been told.
    /// <returns>Whether the blow was for something.</returns>
    private bool AdviseOnBlow()
    {
        // The search runs first because it also fills struck, which the steps below need. Near a
        // fight the blow counts as meant, whatever it hits.
        if (IsBeforeWork(out var struck) || IsFightNear())
            return true;
        if (struck is null)
            return TellWhereToWork();
        if (struck != _struckInVain)
            TellWhatItTakes(struck);
        // A second blow at the same thing is silent but still counts as being for something.
        // Striking another unsuitable thing in between makes the advice come again.
        _struckInVain = struck;
        return true;
    }

    private bool IsBeforeWork(out HarvestableEntity? other) => FindWorkBefore(out other) is not null;

    /// <summary>What a blow would hit that the weapon in hand works on, and what else it would hit.</summary>
    private HarvestableEntity? FindWorkBefore(out HarvestableEntity? other)
    {
        // Needs a playing character; there is no test for null here, unlike in the searches above.
        var character = PlayingCharacterEntity!;
        var weaponType = character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType;
        other = null;
        var count = character.FindPhysicFunctions.OverlapObjects(
            character.EntityTransform.Position, BlowReach, 1 << CurrentGameInstance.harvestableLayer);
        for (var i = 0; i < count; i++)
        {
            if (FindDamageable<HarvestableEntity>(character, i) is not { } harvestable
                || harvestable.IsHideOrDead()
                || !character.IsPositionInFov(BlowFov, harvestable.EntityTransform.Position))
                continue;
            // The first fitting hit ends the search, not the nearest, as callers only need to know
            // that there is work. By then other may already hold something unsuitable, so it means
            // something only when null is returned.
            if (Tools.IsFor(harvestable, weaponType))
                return harvestable;
            other = harvestable;
        }
        return null;
    }

    private void TellWhatItTakes(HarvestableEntity harvestable)
    {
        // Only the first tool listed is named, even if several would do. A thing without a list,
        // or with an empty one, is taken as one to pick by skill.
        if (harvestable.harvestable is { harvestEffectivenesses: { Length: > 0 } tools })
            ClientGenericActions.Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TAKE_IN_HAND"), tools[0].weaponType?.Title));
        else if (harvestable != _pickedPlant) // after the skill the character goes on with his weapon
            ClientGenericActions.Tell(LocalizeManager.Instance.GetText("TEXT_PICK_BY_SKILL"));
    }
}
