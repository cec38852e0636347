/*
 * Passes the character's state on to its body model and, for its owner, to the first-person model.
 * Single animations go straight to whichever model is visible and supports them, while lasting
 * state such as death, speed and movement is repeated by UpdateModels at the end of each frame.
 * Equipment and buff effects wait for a countdown and a flag, so that several changes cost one
 * refresh.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>How the character looks.</summary>
public abstract partial class BaseCharacterEntity
{
    private bool _isDressed;

    /// <summary>
    /// Each call starts the countdown anew: a burst of changes leads to one refresh, counted from
    /// the last of them.
    /// </summary>
    public void MarkToUpdateAppearances() => _countDownToUpdateAppearances = FRAMES_BEFORE_UPDATE_APPEARANCES;

    public void SetEquipItemsModels()
    {
        CharacterModel?.SetEquipItems(equipItems, selectableWeaponSets, EquipWeaponSet, IsWeaponsSheathed);
        if (IsOwnerClient)
            FpsModel?.SetEquipItems(equipItems, selectableWeaponSets, EquipWeaponSet, IsWeaponsSheathed);
    }

    public override void PlayJumpAnimation()
    {
        // The type test also fails on null, so a missing, hidden or unsuited model is passed over.
        if (Shown(CharacterModel) is IJumppableModel model)
            model.PlayJumpAnimation();
        if (IsOwnerClient && Shown(FpsModel) is IJumppableModel own)
            own.PlayJumpAnimation();
    }

    public override void PlayPickupAnimation()
    {
        if (Shown(CharacterModel) is IPickupableModel model)
            model.PlayPickupAnimation();
        if (IsOwnerClient && Shown(FpsModel) is IPickupableModel own)
            own.PlayPickupAnimation();
    }

    public override void PlayHitAnimation()
    {
        if (Shown(CharacterModel) is IHittableModel model)
            model.PlayHitAnimation();
        if (IsOwnerClient && Shown(FpsModel) is IHittableModel own)
            own.PlayHitAnimation();
    }

    protected override bool Block()
    {
        // False means that no block was shown, and then the blow isn't held either.
        if (Shown(CharacterModel) is not PlayableCharacterModel model || !model.PlayBlockAnimation())
            return false;
        var striker = FindStriker();
        HoldForBlow(striker, false, FindHeft(striker));
        return true;
    }

    public override void SetModelIsDead(bool isDead)
    {
        if (Shown(CharacterModel) is IDeadableModel model)
            model.SetIsDead(isDead);
        if (IsOwnerClient && Shown(FpsModel) is IDeadableModel own)
            own.SetIsDead(isDead);
    }

    /// <summary>
    /// A model under an inactive parent counts as hidden, even if it is active itself.
    /// </summary>
    private static BaseCharacterModel? Shown(BaseCharacterModel? model) =>
        model.Exists() && model.GameObject.ActiveInHierarchy ? model : null;

    private void ShowBody(bool isShown)
    {
        // Inactive views are included, or one that is switched on later would show a body that
        // should be hidden.
        foreach (var view in GameObject.GetAllInChildren<View>(includeInactive: true))
            view.IsForcedOff = !isShown;
    }

    private void UpdateModels(float deltaTime)
    {
        ModelManager.UpdatePassengingVehicle(PassengingVehicleType, PassengingVehicleSeatIndex);
        ModelManager.SetIsHide(CharacterModelManager.HIDE_SETTER_ENTITY, IsHide());
        if (IsClient || GameInstance.Singleton.updateAnimationAtServer)
            UpdateModel(CharacterModel, deltaTime);
        // The first-person model is updated only while visible; the body model above also while it
        // is hidden.
        if (IsOwnerClient)
            UpdateModel(Shown(FpsModel), deltaTime);
        // The first test keeps a finished countdown at 0. From 2 it goes to 1 in this frame and
        // refreshes in the next.
        if (_countDownToUpdateAppearances > 0 && --_countDownToUpdateAppearances == 0)
            SetEquipItemsModels();
        if (_areBuffEffectsDue)
            ShowBuffEffects();
    }

    // Once for all buffs that came in the frame.
    private void ShowBuffEffects()
    {
        // Cleared first, so that a buff arriving during the refresh asks for another one.
        _areBuffEffectsDue = false;
        CharacterModel?.SetBuffs(buffs);
        FpsModel?.SetBuffs(buffs);
    }

    private void UpdateModel(BaseCharacterModel? model, float deltaTime)
    {
        if (!model.Exists())
            return;
        // Repeated each frame, so a model that was hidden at the moment of death still learns of
        // it.
        model.SetIsDead(this.IsDead());
        model.SetMoveAnimationSpeedMultiplier(MoveAnimationSpeedMultiplier);
        model.SetMovementState(MovementState, ExtraMovementState, Direction2D, CachedData.FreezeAnimation);
        model.UpdateAnimation(deltaTime);
    }
}
