using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// The game's own controller: keys and clicks together, sprinting, aiming over the shoulder, dodging, and automatic play
/// when the player lets go.
/// </summary>
public partial class BrevantCharacterController : AutomaticCharacterController
{
    /// <summary>Off: the player steers nothing.</summary>
    public bool isCanRotation = true;

    private readonly Remarks _remarks = new();
    private bool isBlock;

    public bool IsCanRotation => isCanRotation;

    public bool IsBlock => isBlock;

    protected override bool IsPointingAtAll => base.IsPointingAtAll && !IsShoulderViewEnabled && !IsInputOff;

    private static bool IsInputOff => InputSettingManager.Singleton is { inputActionAsset.IsOn: false } manager && manager.Exists();

    protected override void OnCreated()
    {
        base.OnCreated();
        ClientGenericActions.onCombatText += NoteHit;
        GreatFoe.Falls += _victory.Begin;
        WaitUntilReady().Forget();
        LookForLights();
    }

    protected override void OnDestroyed()
    {
        ClientGenericActions.onCombatText -= NoteHit;
        GreatFoe.Falls -= _victory.Begin;
        _viewDrag.ReleasePointer();
        if (_lights.Exists())
            _lights.GameObject.Destroy();
        base.OnDestroyed();
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (PlayingCharacterEntity is not { IsOwnerClient: true })
            return;
        if (SelectedGameEntity is null)
            ClearTarget(false);
        UpdateMark(PlayingCharacterEntity);
        _isLed = IsBeingLed; // whatever else he is sent to ends it
        Meet();
        ForgetWarning();
        LookOut();
        TellHowToGoOn();
        ForgetThing();
        _wayHome.Tell();
        _remarks.TakeBackWhatIsOver();
        // Whoever is being told something stays there, unless he is bitten.
        if (IsUnattended || !IsInputOff || IsHunted())
            UpdateAutomaticModes();
    }

    public override void UpdateInput()
    {
        var character = PlayingCharacterEntity!;
        LookForFights();
        EnemyEntityDetector.detectingRadius = MathF.Max(IsRangeWeapon() ? lockAttackTargetDistance : FarthestToGo, character.GetAttackDistance(false));
        var isHunting = _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out var opponent) && !IsHarmless(opponent) && !opponent.IsDead();
        if (isHunting)
            NoteFight();
        if (isHunting || IsHunted())
            _lastHunted = Time.Now;
        if (IsUnattended)
        {
            UpdateQueuedSkill();
            return;
        }
        var isUiOpen = UISceneGameplay?.IsBlockController() == true;
        var isResting = Focus.IsTyping || IsInputOff || character.IsDead();
        isBlock = isResting || isUiOpen || _isBlockControllerLastFrame || !isCanRotation;
        UpdateView(isBlock);
        if (IsTakingPlace)
            return;
        // On a phone the panels leave room for the stick.
        if (!isResting && (!_isBlockControllerLastFrame || InputManager.IsPhone))
            UpdateManualInput();
        UpdateQueuedSkill();
        _isBlockControllerLastFrame = isUiOpen;
        if (isBlock)
        {
            if (isUiOpen || isResting)
                character.KeyMovement(Vector3.Zero, MovementState.None);
            return;
        }
        UpdatemovementState();
        UpdateReloadAmmo();
        UpdateAttack();
        if (!_turnToFoe.IsUnderWay && UpdateFindEnemyInput() && IsShoulderViewEnabled) // else the same key has just begun to aim at him
            LookAtFoe();
        UpdateExitVehicleInput();
    }

    protected override void Rest()
    {
        SetAutoCombat(false, UIAutoCombatManager.Instance?.ToggleAutoCombat);
        ClearTarget(false);
        if (IsShoulderViewEnabled)
            StopAiming();
        (_isLed, _workPutDown) = (false, null);
        base.Rest();
    }

    private void UpdateManualInput()
    {
        UpdateActiveNPC();
        UpdatePickup();
        UpdateWASDInput();
        UpdateHeldAim();
        if (!IsShoulderViewEnabled)
            UpdatePointClickInput();
        UpdateSwitchEquipWeaponSetInput();
        UpdateAimInput();
        UpdateDodge();
    }
}
