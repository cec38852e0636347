/*
 * Keeps a character's weapon charged and tells whether letting go should fire it. StartCharge and
 * StopCharge only leave a ChargeState in a pending slot, on the owning client or on the server.
 * The Write methods empty the slot, play or stop the animation on the sending machine and report
 * whether there is something to send. The Read methods pass a client's request to the server step,
 * or show the server's decision on the other clients. Each side has one slot, so a newer request
 * replaces one not yet written.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Holds back the shot of a weapon that fires when it is let go.</summary>
public partial class DefaultCharacterChargeComponent : BaseNetworkedGameEntityComponent<BaseCharacterEntity>, ICharacterChargeComponent
{
    protected CharacterActionComponentManager? _manager;
    private double _chargeStartTime;
    private float _chargeDuration;
    private ChargeState? _clientState;
    private ChargeState? _serverState;

    public bool IsCharging { get; protected set; }

    /// <summary>
    /// For a distant player's character the needed time is shortened by BusyTolerance, since start
    /// and stop reach this machine over the network. With a charge of 1 second and a tolerance of
    /// 0.2, letting go after 0.9 would count there, but not on the owner's machine.
    /// </summary>
    public bool WillDoActionWhenStopCharging =>
        IsCharging && Time.UnscaledNow - _chargeStartTime >= _chargeDuration - (Entity.IsOwnedByDistantPlayer ? BaseCharacterEntity.BusyTolerance : 0);

    public float MoveSpeedRateWhileCharging { get; protected set; }

    public MovementRestriction MovementRestrictionWhileCharging { get; protected set; }

    public override void EntityStart() => _manager = Get<CharacterActionComponentManager>();

    public override void EntityOnDeath()
    {
        // Without this a charge requested just before death would still be written and played
        // afterwards.
        _clientState = _serverState = null;
        StopChargeAnimation();
    }

    /// <summary>
    /// Only lowers the flag; StopChargeAnimation also ends the animation.
    /// </summary>
    public virtual void ClearChargeStates() => IsCharging = false;

    protected virtual void PlayChargeAnimation(bool isLeftHand)
    {
        // The call may change the hand, so the animation below uses the hand in which a weapon was
        // found. A weapon item has to exist here.
        var item = Entity.GetAvailableWeapon(ref isLeftHand).GetWeaponItem()!;
        new ActionModels(Entity).PlayCharge(item.WeaponType!.DataId, isLeftHand);
        MoveSpeedRateWhileCharging = Entity.GetMoveSpeedRateWhileCharging(item);
        MovementRestrictionWhileCharging = Entity.GetMovementRestrictionWhileCharging(item);
        IsCharging = true;
        // Each machine counts from the moment it plays the animation itself, not from a time in
        // the message.
        _chargeStartTime = Time.UnscaledNow;
        _chargeDuration = item.ChargeDuration;
    }

    protected virtual void StopChargeAnimation()
    {
        new ActionModels(Entity).StopCharge();
        IsCharging = false;
    }

    public virtual void StartCharge(bool isLeftHand)
    {
        if (IsOwnerClient && !IsServer)
            _clientState = new ChargeState { IsLeftHand = isLeftHand };
        else if (IsOwnerClientOrOwnedByServer)
            ProceedStartChargeStateAtServer(isLeftHand);
    }

    public virtual void StopCharge()
    {
        if (IsOwnerClient && !IsServer)
            _clientState = new ChargeState { IsStopping = true };
        else if (IsOwnerClientOrOwnedByServer)
            ProceedStopChargeStateAtServer();
    }

    protected virtual void ProceedStartChargeStateAtServer(bool isLeftHand)
    {
        // Only requests of distant players are checked. The check may also change the hand, and
        // the changed one is stored.
        if (!Entity.IsOwnedByDistantPlayer || Entity.IsAttackAcceptable(ref isLeftHand))
            _serverState = new ChargeState { IsLeftHand = isLeftHand };
    }

    protected virtual void ProceedStopChargeStateAtServer() => _serverState = new ChargeState { IsStopping = true };

    public virtual bool WriteClientStopChargeState(long writeTimestamp, NetWriter writer) => WriteStop(ref _clientState);

    public virtual bool WriteClientStartChargeState(long writeTimestamp, NetWriter writer) => WriteStart(ref _clientState, writer);

    public virtual bool WriteServerStopChargeState(long writeTimestamp, NetWriter writer) => WriteStop(ref _serverState);

    public virtual bool WriteServerStartChargeState(long writeTimestamp, NetWriter writer) => WriteStart(ref _serverState, writer);

    public virtual void ReadClientStartChargeStateAtServer(long peerTimestamp, NetReader reader)
    {
        var isLeftHand = reader.ReadBool();
        if (!reader.IsBroken)
            ProceedStartChargeStateAtServer(isLeftHand);
    }

    public virtual void ReadServerStartChargeStateAtClient(long peerTimestamp, NetReader reader)
    {
        // Read even where it is then ignored, so that the reader moves past the value. Server and
        // owner have already played the animation when they wrote the state.
        var isLeftHand = reader.ReadBool();
        if (!IsServer && !IsOwnerClient && !reader.IsBroken)
            PlayChargeAnimation(isLeftHand);
    }

    public virtual void ReadClientStopChargeStateAtServer(long peerTimestamp, NetReader reader) => ProceedStopChargeStateAtServer();

    public virtual void ReadServerStopChargeStateAtClient(long peerTimestamp, NetReader reader)
    {
        if (!IsServer && !IsOwnerClient)
            StopChargeAnimation();
    }

    private bool WriteStop(ref ChargeState? pending)
    {
        // An empty slot fails the pattern too. A stop carries no data, so the result alone says
        // that it is to be sent.
        if (pending is not { IsStopping: true })
            return false;
        pending = null;
        StopChargeAnimation();
        return true;
    }

    private bool WriteStart(ref ChargeState? pending, NetWriter writer)
    {
        if (pending is not { IsStopping: false } state)
            return false;
        // Emptied before returning, so that one request is written once.
        pending = null;
        PlayChargeAnimation(state.IsLeftHand);
        // Sends the hand that was asked for; PlayChargeAnimation changes only its own copy, and
        // each receiver looks for the weapon itself.
        writer.WriteBool(state.IsLeftHand);
        return true;
    }
}
