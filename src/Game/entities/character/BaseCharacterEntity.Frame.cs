/*
 * Ties the character to the engine's life cycle: components are gathered, totals made on awake,
 * the body dressed and shown on start, and all of it run once per frame by EntityUpdate. The frame
 * begins with MakeCaches, since what follows reads CachedData, and ends with the models, which
 * show the result. In between the server checks falls and deadly depths, and movement is switched
 * on or off. The countdowns set by OnRespawn run down here on unscaled time.
 */
namespace Torvane;

public abstract partial class BaseCharacterEntity
{
    // So far from the ground nobody stands on it, or flies above it, whatever a player's own device says.
    private const float MostWhileStanding = 0.5f;
    private const float LeastInTheAir = 0.3f;

    /// <summary>
    /// Frames until the equipment is put on the models again; 0 means that nothing is due.
    /// </summary>
    protected int _countDownToUpdateAppearances = 1;
    private bool _areBuffEffectsDue;
    protected bool _lastGrounded;
    /// <summary>
    /// Follows the character while it stands and keeps still while it falls, so it marks where the
    /// fall began.
    /// </summary>
    protected Vector3 _lastGroundedPosition;

    /// <summary>
    /// While it runs, a position below DeadY doesn't kill.
    /// </summary>
    public float RespawnGroundedCheckCountDown { get; protected set; }

    public float RespawnInvincibleCountDown { get; protected set; }

    public override bool IsImmune
    {
        // The countdown comes on top of the flag, so setting IsImmune to false doesn't end the
        // protection after a respawn.
        get => base.IsImmune || RespawnInvincibleCountDown > 0;
        set => base.IsImmune = value;
    }

    public override int MaxHp => CachedData.MaxHp;

    public int MaxMp => CachedData.MaxMp;

    public int MaxStamina => CachedData.MaxStamina;

    public int MaxFood => CachedData.MaxFood;

    public int MaxWater => CachedData.MaxWater;

    /// <summary>
    /// A speed of 6 on a base of 4 plays the animation 1.5 times as fast. Sprinting or crouching is
    /// left out of the ratio, and a base of 0 gives 1 instead of a division by zero.
    /// </summary>
    public override float MoveAnimationSpeedMultiplier =>
        CachedData.BaseMoveSpeed > 0 ? GetMoveSpeed(MovementState, ExtraMovementState.None) / CachedData.BaseMoveSpeed : 1;

    public override bool MuteFootstepSound => CachedData.MuteFootstepSound;

    public override void InitialRequiredComponents()
    {
        base.InitialRequiredComponents();
        // Their order is the same on every peer, because hit boxes and network elements are numbered by it.
        ModelManager = GetOrAdd<CharacterModelManager>();
        // A component that is already attached goes before the default, so a character can bring
        // its own way to attack.
        AttackComponent = Get<ICharacterAttackComponent>() ?? Add<DefaultCharacterAttackComponent>();
        UseSkillComponent = Get<ICharacterUseSkillComponent>() ?? Add<DefaultCharacterUseSkillComponent>();
        ReloadComponent = Get<ICharacterReloadComponent>() ?? Add<DefaultCharacterReloadComponent>();
        ChargeComponent = Get<ICharacterChargeComponent>() ?? Add<DefaultCharacterChargeComponent>();
        RecoveryComponent = GetOrAdd<CharacterRecoveryComponent>();
        SkillAndBuffComponent = GetOrAdd<CharacterSkillAndBuffComponent>();
    }

    protected void WarnWithoutMovement()
    {
        if (Movement is null)
            Log.Warning($"[{Name}] Did not setup entity movement component to this entity.");
    }

    protected override void EntityAwake()
    {
        base.EntityAwake();
        // Forced, because the limits and speeds read CachedData, which is null until a first pass
        // has filled it.
        ForceMakeCaches();
        // Starts as if in the air, so the first touch of the ground is measured from where the
        // character appeared.
        _lastGrounded = false;
        _lastGroundedPosition = EntityTransform.Position;
    }

    protected override void EntityStart()
    {
        base.EntityStart();
        MakeCaches();
        SetEquipItemsModels();
        // The models have just been set, so the refresh still waiting from the initial value would
        // only repeat it.
        _countDownToUpdateAppearances = 0;
        _isDressed = true;
        ShowBody(true);
    }

    protected override void EntityOnDestroy()
    {
        base.EntityOnDestroy();
        Unsubscribe();
        if (UICharacterEntity.Exists())
            UICharacterEntity.GameObject.Destroy();
        this.RemoveCaches();
    }

    protected override void EntityUpdate()
    {
        MakeCaches();
        NoteOpening();
        var deltaTime = Time.UnscaledDelta;
        if (IsServer)
        {
            if (CurrentGameManager.LagCompensationManager is { ShouldStoreHitBoxesTransformHistory: true })
                AddHitBoxesTransformHistory(CurrentGameManager.ServerTimestamp);
            if (!MapPlane.IsFlat)
                UpdateFall();
        }
        var canMove = !PassengingVehicleEntity.Exists();
        if (RespawnGroundedCheckCountDown > 0)
        {
            RespawnGroundedCheckCountDown -= deltaTime;
        }
        else if (!MapPlane.IsFlat && CurrentMapInfo is { } map && EntityTransform.Position.Y <= map.DeadY)
        {
            // Movement stops on clients, too, but only the server decides on the death.
            canMove = false;
            if (IsServer && !this.IsDead())
            {
                // Die doesn't touch the hit points, so they are set first. The character counts as
                // its own killer.
                CurrentHp = 0;
                Die(GetInfo());
            }
        }
        if (RespawnInvincibleCountDown > 0)
            RespawnInvincibleCountDown -= deltaTime;
        if (this.IsDead())
            ExitVehicle();
        // Acts only when the state differs, so StopMove comes once, while the component is still
        // enabled.
        if (Movement.Exists() && Movement.Enabled != canMove)
        {
            if (!canMove)
                Movement.StopMove();
            Movement.Enabled = canMove;
        }
        UpdateModels(deltaTime);
    }

    private void UpdateFall()
    {
        var isGrounded = IsOnGround();
        // Only the frame of landing counts, and the old position is needed here, so it is updated
        // afterwards.
        if (isGrounded && !_lastGrounded)
            CurrentGameplayRule.ApplyFallDamage(this, _lastGroundedPosition);
        _lastGrounded = isGrounded;
        if (isGrounded)
            _lastGroundedPosition = EntityTransform.Position;
    }

    private bool IsOnGround()
    {
        var isSaid = MovementState.Has(MovementState.IsGrounded);
        if (ActiveMovement is not { } movement || movement.Entity.IsOwnerClientOrOwnedByServer)
            return isSaid;
        // The server looks for the ground itself when a distant player moves the character.
        // Whoever claims to stand is searched with 1.0 and whoever claims to be in the air with
        // 0.6, so neither claim decides alone.
        var reach = isSaid ? MostWhileStanding : LeastInTheAir;
        return movement.FindGroundedPosition(movement.Entity.EntityTransform.Position, 2 * reach, out _);
    }
}
