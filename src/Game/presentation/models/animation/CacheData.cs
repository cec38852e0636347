/*
 * Collects the states that one model can play into dictionaries keyed by id, which
 * AnimationPlayableBehaviour then searches. The constructor does all of it: first the common
 * states, then the model's own records for weapons and the shield, last those that weapon types
 * offer. The Setup methods join ids from weapon type, direction and state, and the Set methods
 * enter only states that have a clip. What is missing stays out, and the search falls back to
 * another id.
 */
namespace Torvane;

/// <summary>
/// The states of a kind of model by their ids: weapon type, direction and state in one text, such as
/// "SwordForwardLeft__Sprint". All characters made from one template share it.
/// </summary>
public partial class CacheData
{
    /// <summary>
    /// Types that have a record, even one without clips. SetEquipWeapons takes any other type as
    /// "".
    /// </summary>
    public readonly HashSet<string> WeaponTypeIds = [];
    public readonly HashSet<string> LeftHandWeaponTypeIds = [];
    public readonly Dictionary<string, BaseStateInfo> BaseStates = [];
    /// <summary>
    /// Each id here begins with a weapon type or the shield's id, so a left hand that holds nothing
    /// finds none.
    /// </summary>
    public readonly Dictionary<string, LeftHandWieldingStateInfo> LeftHandWieldingStates = [];

    /// <summary>By weapon types; that without one is for what the model itself holds.</summary>
    public readonly Dictionary<string, ActionState> CarryStates = [];
    /// <summary>
    /// Only weapon records fill it, so a character without a known weapon type doesn't rest.
    /// </summary>
    public readonly Dictionary<string, ActionState> RestStates = [];

    /// <summary>What the model itself says comes before what weapon types offer to everybody.</summary>
    public CacheData(PlayableCharacterModel characterModel)
    {
        SetupDefaultAnimations(characterModel.defaultAnimations);
        foreach (var record in characterModel.weaponAnimations)
            SetupWeaponAnimations(record);
        foreach (var record in characterModel.leftHandWeaponAnimations)
            SetupLeftHandWieldingWeaponAnimations(record);
        // The id is given here, so the record needs no weapon type. It is entered even if the
        // model has no shield clips.
        SetupLeftHandWieldingWeaponAnimations(characterModel.leftHandShieldAnimations, AnimationPlayableBehaviour.SHILED_WEAPON_TYPE_ID);
        foreach (var weaponType in GameInstance.WeaponTypes.Values)
        {
            var settings = weaponType.PlayableCharacterModelSettings;
            // The copy made by "with" carries the type's own id, whatever the settings name, and
            // leaves them as they are.
            if (settings.applyWeaponAnimations)
                SetupWeaponAnimations(settings.weaponAnimations with { weaponType = weaponType });
            if (settings.applyLeftHandWeaponAnimations)
                SetupLeftHandWieldingWeaponAnimations(settings.leftHandWeaponAnimations with { weaponType = weaponType });
        }
    }

    private void SetupDefaultAnimations(in DefaultAnimations animations)
    {
        // This id always gets a state, if only an empty clip, and is the last one that
        // PrepareForNewState tries.
        SetBaseState(AnimationPlayableBehaviour.CLIP_IDLE, animations.idleState);
        // Ordinary running has no state text, so its ids are the bare directions, such as
        // "Forward".
        SetMoveStates("", "", animations.moveStates);
        SetMoveStates("", AnimationPlayableBehaviour.MOVE_TYPE_SPRINT, animations.sprintStates);
        SetMoveStates("", AnimationPlayableBehaviour.MOVE_TYPE_WALK, animations.walkStates);
        SetBaseState(AnimationPlayableBehaviour.CLIP_CROUCH_IDLE, animations.crouchIdleState);
        SetMoveStates("", AnimationPlayableBehaviour.MOVE_TYPE_CROUCH, animations.crouchMoveStates);
        SetBaseState(AnimationPlayableBehaviour.CLIP_CRAWL_IDLE, animations.crawlIdleState);
        SetMoveStates("", AnimationPlayableBehaviour.MOVE_TYPE_CRAWL, animations.crawlMoveStates);
        SetBaseState(AnimationPlayableBehaviour.CLIP_SWIM_IDLE, animations.swimIdleState);
        SetMoveStates("", AnimationPlayableBehaviour.MOVE_TYPE_SWIM, animations.swimMoveStates);
        SetBaseState(AnimationPlayableBehaviour.CLIP_JUMP, animations.jumpState);
        SetBaseState(AnimationPlayableBehaviour.CLIP_FALL, animations.fallState);
        SetBaseState(AnimationPlayableBehaviour.CLIP_LANDED, animations.landedState);
        SetBaseState(AnimationPlayableBehaviour.CLIP_DEAD, animations.deadState);
        SetHeld(CarryStates, "", animations.carryState);
    }

    /// <summary>
    /// With a weapon type "Bow" the ids become "Bow__Idle", "BowForward__Walk" and so on. A record
    /// may leave states out: without a crouch idle, the search goes on to the common
    /// "__CrouchIdle".
    /// </summary>
    private void SetupWeaponAnimations(in WeaponAnimations animations, string? overrideWeaponTypeId = null)
    {
        if (!TryAdd(WeaponTypeIds, animations.weaponType, overrideWeaponTypeId, out var id))
            return;
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_IDLE, animations.idleState);
        // Only weapons have this state; without it, standing while aiming falls back to the
        // weapon's idle.
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_AIM_IDLE, animations.idleAimState);
        SetMoveStates(id, "", animations.moveStates);
        SetMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_SPRINT, animations.sprintStates);
        SetMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_WALK, animations.walkStates);
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_CROUCH_IDLE, animations.crouchIdleState);
        SetMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_CROUCH, animations.crouchMoveStates);
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_CRAWL_IDLE, animations.crawlIdleState);
        SetMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_CRAWL, animations.crawlMoveStates);
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_SWIM_IDLE, animations.swimIdleState);
        SetMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_SWIM, animations.swimMoveStates);
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_JUMP, animations.jumpState);
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_FALL, animations.fallState);
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_LANDED, animations.landedState);
        SetBaseState(id + AnimationPlayableBehaviour.CLIP_DEAD, animations.deadState);
        // Kept apart from BaseStates, as these lie over the body's state and aren't chosen as one.
        SetHeld(CarryStates, id, animations.carryState);
        SetHeld(RestStates, id, animations.restState);
    }

    /// <summary>
    /// The left hand has no common states to fall back to. Walking forward without a walk clip,
    /// "Bow" takes "BowForward", and without that "Bow__Idle".
    /// </summary>
    private void SetupLeftHandWieldingWeaponAnimations(in WieldWeaponAnimations animations, string? overrideWeaponTypeId = null)
    {
        if (!TryAdd(LeftHandWeaponTypeIds, animations.weaponType, overrideWeaponTypeId, out var id))
            return;
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_IDLE, animations.idleState);
        // A full state here, unlike the body's rest. If it exists, FindLeftArmsShare leaves the
        // left arm at full weight while resting.
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_REST, animations.restState);
        SetLeftHandWieldingMoveStates(id, "", animations.moveStates);
        SetLeftHandWieldingMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_SPRINT, animations.sprintStates);
        SetLeftHandWieldingMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_WALK, animations.walkStates);
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_CROUCH_IDLE, animations.crouchIdleState);
        SetLeftHandWieldingMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_CROUCH, animations.crouchMoveStates);
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_CRAWL_IDLE, animations.crawlIdleState);
        SetLeftHandWieldingMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_CRAWL, animations.crawlMoveStates);
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_SWIM_IDLE, animations.swimIdleState);
        SetLeftHandWieldingMoveStates(id, AnimationPlayableBehaviour.MOVE_TYPE_SWIM, animations.swimMoveStates);
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_JUMP, animations.jumpState);
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_FALL, animations.fallState);
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_LANDED, animations.landedState);
        SetLeftHandWieldingState(id + AnimationPlayableBehaviour.CLIP_DEAD, animations.deadState);
    }

    // The first record of a weapon type counts, whole.
    private static bool TryAdd(HashSet<string> known, WeaponType? weaponType, string? overrideWeaponTypeId, out string id)
    {
        // An override goes before the record's type; a record with neither gives "" and is
        // refused.
        id = string.IsNullOrEmpty(overrideWeaponTypeId) ? weaponType?.Id ?? "" : overrideWeaponTypeId;
        // Add is false for a known id, so a model's sword record without walk clips isn't
        // completed by the weapon type's.
        return id.Length > 0 && known.Add(id);
    }

    private void SetBaseState(string id, AnimState state)
    {
        // Only the bare id gets the empty clip. "Sword__Idle" without a clip stays out, so that
        // the common idle can take its place.
        if (id == AnimationPlayableBehaviour.CLIP_IDLE)
            state.clip ??= AnimationPlayableBehaviour.EmptyClip;
        if (state.clip is not null)
            BaseStates[id] = new BaseStateInfo { State = state };
    }

    private static void SetHeld(Dictionary<string, ActionState> states, string id, in ActionState state)
    {
        // Left out, the id makes IsCarrying or IsResting false, and the layer fades.
        if (state.clip is not null)
            states[id] = state;
    }

    private void SetLeftHandWieldingState(string id, in ActionState state)
    {
        // No empty clip steps in here. With no states at all, PrepareForNewState leaves the left
        // hand's mixer without inputs.
        if (state.clip is not null)
            LeftHandWieldingStates[id] = new LeftHandWieldingStateInfo { State = state };
    }

    private void SetMoveStates(string weaponTypeId, string moveType, in MoveStates moveStates)
    {
        // The texts must match what DirectionOf builds, forward or backward before left or right,
        // or the state isn't found.
        SetBaseState(weaponTypeId + "Forward" + moveType, moveStates.forwardState);
        SetBaseState(weaponTypeId + "Backward" + moveType, moveStates.backwardState);
        SetBaseState(weaponTypeId + "Left" + moveType, moveStates.leftState);
        SetBaseState(weaponTypeId + "Right" + moveType, moveStates.rightState);
        // A missing diagonal doesn't fall back to "Forward" or "Left"; if no fitting id with
        // "ForwardLeft" exists, idle plays.
        SetBaseState(weaponTypeId + "ForwardLeft" + moveType, moveStates.forwardLeftState);
        SetBaseState(weaponTypeId + "ForwardRight" + moveType, moveStates.forwardRightState);
        SetBaseState(weaponTypeId + "BackwardLeft" + moveType, moveStates.backwardLeftState);
        SetBaseState(weaponTypeId + "BackwardRight" + moveType, moveStates.backwardRightState);
    }

    private void SetLeftHandWieldingMoveStates(string weaponTypeId, string moveType, in WieldMoveStates moveStates)
    {
        // The same eight directions as for the body, so both layers are searched with the same
        // texts.
        SetLeftHandWieldingState(weaponTypeId + "Forward" + moveType, moveStates.forwardState);
        SetLeftHandWieldingState(weaponTypeId + "Backward" + moveType, moveStates.backwardState);
        SetLeftHandWieldingState(weaponTypeId + "Left" + moveType, moveStates.leftState);
        SetLeftHandWieldingState(weaponTypeId + "Right" + moveType, moveStates.rightState);
        SetLeftHandWieldingState(weaponTypeId + "ForwardLeft" + moveType, moveStates.forwardLeftState);
        SetLeftHandWieldingState(weaponTypeId + "ForwardRight" + moveType, moveStates.forwardRightState);
        SetLeftHandWieldingState(weaponTypeId + "BackwardLeft" + moveType, moveStates.backwardLeftState);
        SetLeftHandWieldingState(weaponTypeId + "BackwardRight" + moveType, moveStates.backwardRightState);
    }
}
