using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>
/// The game's own controller: keys and clicks together, sprinting, aiming over the shoulder, dodging, and automatic play
/// when the player lets go.
/// </summary>
public partial class BrevantCharacterController : AutomaticCharacterController
{
    // Of the screen's width: left of what a thing of the bag tells.
    private const float BesidePanel = 0.15f;

    /// <summary>Off: the player steers nothing.</summary>
    public bool isCanRotation = true;

    private bool isBlock;

    public bool IsCanRotation => isCanRotation;

    public bool IsBlock => isBlock;

    protected override bool IsPointingAtAll => base.IsPointingAtAll && !IsShoulderViewEnabled && !IsInputOff;

    private static bool IsInputOff => InputSettingManager.Singleton is { inputActionAsset.IsOn: false } manager && manager.Exists();

    protected override void OnCreated()
    {
        base.OnCreated();
        ClientGenericActions.onCombatText += NoteHit;
        GreatFoe.Falls += SeeFall;
        WaitUntilReady().Forget();
        LookForLights();
    }

    protected override void OnDestroyed()
    {
        ClientGenericActions.onCombatText -= NoteHit;
        GreatFoe.Falls -= SeeFall;
        ReleasePointer();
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
        LookOut();
        TellHowToGoOn();
        ForgetThing();
        TellOfWayHome();
        TakeBackWhatIsOver();
        // Whoever is being told something stays there, unless he is bitten.
        if (IsUnattended || !IsInputOff || IsHunted())
            UpdateAutomaticModes();
    }

    public override void UpdateInput()
    {
        var character = PlayingCharacterEntity!;
        LookForFights();
        EnemyEntityDetector.detectingRadius = MathF.Max(IsRangeWeapon() ? lockAttackTargetDistance : FarthestFoe, character.GetAttackDistance(false));
        if (IsHunted() || _isFollowingTarget && TryGetAttackingEntity<BaseCharacterEntity>(out var opponent) && !IsHarmless(opponent) && !opponent.IsDead())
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
        if (!IsViewTurningToFoe && UpdateFindEnemyInput() && IsShoulderViewEnabled) // else the same key has just begun to aim at him
            LookAtFoe();
        UpdateExitVehicleInput();
    }

    protected override void UpdateCameras(BasePlayerCharacterEntity character)
    {
        base.UpdateCameras(character);
        if (FollowingCamera is not { } camera)
            return;
        var opponent = FindOpponentToSee();
        var isFoe = opponent is not null && (IsHunting(opponent) || opponent == Rival || IsRangeWeapon() && (opponent == _choice.Foe || !IsHarmless(opponent)));
        camera.FarthestShown = isFoe ? EnemyEntityDetector.detectingRadius : WUQFollowCameraControls.InSight;
        camera.FarthestFreed = opponent is not null && IsRangeWeapon() && (IsHunting(opponent) || opponent == _choice.Foe)
            ? camera.FarthestShown
            : WUQFollowCameraControls.InSight;
        ListFoes(camera, opponent, IsRangeWeapon() ? camera.FarthestShown : WUQFollowCameraControls.InSight);
        ListOthers(camera);
        camera.IsOnItsOwn = _isFollowingTarget && ReadMoveDirection() == Vector3.Zero;
        camera.HasFallen = character.IsDead();
        camera.RollsBy = DodgeRollSkill.FindWayLeft(character);
        var talk = Brevant.NpcDialogPopup.Instance is { GameObject.ActiveInHierarchy: true } window ? window.Get<Brevant.TalkPlace>() : null;
        var lesson = talk is null && Brevant.DialogueSystemPopup.Instance is { GameObject.ActiveInHierarchy: true } words ? words : null;
        var partner = talk is null ? lesson?.Partner : character.NpcAction.Greeted;
        var felled = partner is null ? Fallen : null;
        (camera.Partner, camera.Felled) = (partner?.EntityTransform ?? felled, felled is null ? null : _fallenBody);
        if (partner is not null)
            camera.PartnerPlace = talk?.FreePlace ?? lesson!.FreePlace;
        else if (felled is not null)
            camera.PartnerPlace = new(0, Screen.Height * AboveFelled);
        camera.PlaceBesidePanel = Brevant.PanelAccess.IsOnlyRightTaken ? Screen.Width * BesidePanel : null;
        if (partner is not null)
            TurnCharacterToEntity(partner);
        NameWhoSpeaks(talk is null ? null : partner);
    }

    protected override void Rest()
    {
        SetAutoCombat(false, UIAutoCombatManager.Instance?.ToggleAutoCombat);
        ClearTarget(false);
        if (IsShoulderViewEnabled)
            StopAiming();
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
