/*
 * Reloads a weapon over the course of an animation, with the server alone moving ammunition.
 * Reload leaves a request for the owning client to send, or goes to ProceedReloadStateAtServer,
 * which validates it and fixes the amount. The Write methods start ReloadRoutine on the sending
 * machine and pass the reload on, and the other clients start it when they read the server's
 * message. At each trigger point the routine plays effects on clients and calls Load on the
 * server.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Fills a weapon's magazine, a part at each trigger point of the animation.</summary>
public partial class DefaultCharacterReloadComponent : BaseCharacterActionComponent, ICharacterReloadComponent
{
    private ReloadState? _clientState;
    private ReloadState? _serverState;

    /// <summary>
    /// Stays 0 on an owning client that is not the server, because it starts its routine before the
    /// server has worked out the amount.
    /// </summary>
    public int ReloadingAmmoAmount { get; protected set; }

    public bool IsReloading { get; protected set; }

    /// <summary>
    /// Holds the planned end while a reload runs, so it can lie in the future.
    /// </summary>
    public double LastReloadEndTime { get; protected set; } = double.NegativeInfinity;

    public float MoveSpeedRateWhileReloading { get; protected set; }

    public MovementRestriction MovementRestrictionWhileReloading { get; protected set; }

    public float ReloadTotalDuration { get => _totalDuration; set => _totalDuration = value; }

    public float[] ReloadTriggerDurations { get => _triggerDurations; set => _triggerDurations = value; }

    public virtual void CancelReload() => CancelAll();

    public virtual void ClearReloadStates()
    {
        IsReloading = false;
        ReloadingAmmoAmount = 0;
    }

    protected override void Forget()
    {
        // Pending requests go too, or a forgotten reload would still be written later.
        _clientState = _serverState = null;
        ClearReloadStates();
    }

    protected virtual void SetReloadActionStates(AnimActionType animActionType, int reloadingAmmoAmount)
    {
        // Has to come first, because it resets the flag and the amount that are set next.
        ClearReloadStates();
        IsReloading = true;
        ReloadingAmmoAmount = reloadingAmmoAmount;
        AnimActionType = animActionType;
    }

    public virtual void Reload(bool isLeftHand)
    {
        if (IsOwnerClient && !IsServer)
            _clientState = new ReloadState { IsLeftHand = isLeftHand };
        else if (IsOwnerClientOrOwnedByServer)
            ProceedReloadStateAtServer(isLeftHand);
    }

    protected virtual void ProceedReloadStateAtServer(bool isLeftHand)
    {
        if (!Entity.ValidateReload(isLeftHand))
            return;
        var weapon = isLeftHand ? Entity.EquipWeapons.leftHand : Entity.EquipWeapons.rightHand;
        var item = weapon.GetWeaponItem()!;
        // The smaller of free room and carried ammunition of the weapon's tier: capacity 30 with
        // 12 loaded leaves room for 18, so 50 carried gives 18 and 10 carried gives 10.
        var amount = Math.Min(item.AmmoCapacity - weapon.ammo, Entity.CountAmmos(item.WeaponType!.RequireAmmoType, weapon.GetItem()!.tier));
        _serverState = new ReloadState { IsLeftHand = isLeftHand, ReloadingAmmoAmount = amount };
    }

    /// <summary>
    /// Runs on the owner, the server and the watching clients alike, and the amount matters only on
    /// the server. The hand must hold a weapon item.
    /// </summary>
    protected virtual async Task ReloadRoutine(bool isLeftHand, int reloadingAmmoAmount)
    {
        Entity.GetReloadingData(ref isLeftHand, out var animActionType, out var animationDataId, out var weapon);
        Entity.GetAnimationData(animActionType, animationDataId, 0, out var speed, out _triggerDurations, out _totalDuration);
        SetReloadActionStates(animActionType, reloadingAmmoAmount);
        var weaponItem = weapon.GetWeaponItem()!;
        MoveSpeedRateWhileReloading = Entity.GetMoveSpeedRateWhileReloading(weaponItem);
        MovementRestrictionWhileReloading = Entity.GetMovementRestrictionWhileReloading(weaponItem);
        var startTime = GetStartTime();
        // A total of 2.4 at speed 1.2 ends 2 seconds after the start. A negative total uses the
        // default until WaitForAnimation reports a length.
        LastReloadEndTime = startTime + (_totalDuration >= 0 ? _totalDuration / speed : DEFAULT_TOTAL_DURATION);

        await Carry(
            async token =>
            {
                var models = new ActionModels(Entity);
                models.PlayAction(animActionType, animationDataId, 0, 1);
                if (IsClient)
                {
                    models.Tps?.PlayEquippedWeaponReload(isLeftHand);
                    models.Fps?.PlayEquippedWeaponReload(isLeftHand);
                    models.PlaySound(weaponItem.ReloadClip);
                }
                var remaining = await WaitForAnimation(total => LastReloadEndTime = startTime + total / speed, token);
                // A local copy keeps the list being run and the divisor below the same, even if
                // the field is replaced during the reload.
                var durations = _triggerDurations;
                remaining = await RunTriggers(
                    durations,
                    remaining,
                    speed,
                    _ =>
                    {
                        if (IsClient)
                        {
                            models.Tps?.PlayEquippedWeaponReloaded(isLeftHand);
                            models.Fps?.PlayEquippedWeaponReloaded(isLeftHand);
                            models.PlaySound(weaponItem.ReloadedClip);
                        }
                        // Spreads the amount over the triggers, so 30 over three triggers loads 10
                        // at each. A reload broken off after the first keeps those 10.
                        if (IsServer)
                            Load(isLeftHand, weapon, reloadingAmmoAmount / durations.Length);
                    },
                    token
                );
                // Keeps IsReloading set until the animation is over, although the last part is
                // already loaded.
                if (remaining > 0)
                    await WaitFor(remaining, speed, token);
            },
            () => LastReloadEndTime = Time.UnscaledNow,
            ClearReloadStates
        );
    }

    // The weapon may have left the hand meanwhile.
    private void Load(bool isLeftHand, CharacterItem weapon, int amount)
    {
        // The hand is read afresh at each trigger and compared by id, so a weapon swapped in
        // during the reload gets nothing. A part below 1 is skipped.
        var held = isLeftHand ? Entity.EquipWeapons.leftHand : Entity.EquipWeapons.rightHand;
        if (amount < 1 || held.id != weapon.id)
            return;
        // Ammunition leaves the inventory before the magazine grows. If it cannot be taken, for
        // instance because it was spent meanwhile, nothing is loaded.
        if (!((ICharacterData)Entity).DecreaseAmmos(weapon.GetWeaponItem()!.WeaponType!.RequireAmmoType, weapon.GetItem()!.tier, amount, out _))
            return;
        Entity.FillEmptySlots();
        held.ammo += amount;
        // Puts the changed item back through the entity, after its ammunition has been raised.
        Entity.SetHandItem(isLeftHand, held);
    }

    public virtual bool WriteClientReloadState(long writeTimestamp, NetWriter writer)
    {
        if (_clientState is not { } state)
            return false;
        _clientState = null;
        // The owner starts at once instead of waiting for the server. The amount of 0 does no
        // harm, since Load runs only on the server.
        ReloadRoutine(state.IsLeftHand, 0).Forget();
        writer.WriteBool(state.IsLeftHand);
        return true;
    }

    public virtual bool WriteServerReloadState(long writeTimestamp, NetWriter writer)
    {
        if (_serverState is not { } state)
            return false;
        _serverState = null;
        ReloadRoutine(state.IsLeftHand, state.ReloadingAmmoAmount).Forget();
        // Hand first, then amount, in the order in which ReadServerReloadStateAtClient takes them.
        writer.WriteBool(state.IsLeftHand);
        writer.WritePackedInt(state.ReloadingAmmoAmount);
        return true;
    }

    public virtual void ReadClientReloadStateAtServer(long peerTimestamp, NetReader reader)
    {
        // The client names only a hand; the server works out the amount itself. A broken message
        // is dropped.
        var isLeftHand = reader.ReadBool();
        if (!reader.IsBroken)
            ProceedReloadStateAtServer(isLeftHand);
    }

    public virtual void ReadServerReloadStateAtClient(long peerTimestamp, NetReader reader)
    {
        var isLeftHand = reader.ReadBool();
        var amount = reader.ReadPackedInt();
        // Server and owner are left out because they started their routine when writing, and a
        // second one would play the reload twice.
        if (!IsServer && !IsOwnerClient && !reader.IsBroken)
            ReloadRoutine(isLeftHand, amount).Forget();
    }
}
