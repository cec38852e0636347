/*
 * Holds an attack as pending until a Write method is called, which starts it here and sends its
 * hand under the same timestamp. The server first judges what a client sent in
 * ProceedAttackStateAtServer; a watching client starts the attack as soon as it reads the message.
 * Trigger points travel apart from this, by a shared remote call, and wait in _triggers until they
 * fit the running attack.
 */
using Engine.Net;

namespace Torvane;

// How an attack comes from its owner to the server, and from there to the others.
public partial class DefaultCharacterAttackComponent
{
    private static readonly RemoteCall<DefaultCharacterAttackComponent, SimulateActionTriggerData> allSimulateActionTrigger =
        new(Sender.IsAnybody, (component, data) => component.AllSimulateActionTrigger(data))
        {
            IsShared = true,
            Channel = BaseGameEntity.STATE_DATA_CHANNEL,
        };

    /// <summary>A client that only watches a monster has nothing to tell.</summary>
    public void CallAllSimulateActionTrigger(SimulateActionTriggerData data)
    {
        if (IsServer || IsOwnerClient)
            allSimulateActionTrigger.Send(this, data);
    }

    protected void AllSimulateActionTrigger(SimulateActionTriggerData data)
    {
        // Whoever runs the attack as its owner has no use for its own triggers coming back.
        if (!IsOwnerClientOrOwnedByServer)
            _triggers.Arrive(data);
    }

    private void ApplyTrigger(AttackState state, SimulateActionTriggerData data)
    {
        var isLeftHand = state.IsLeftHand;
        // The hand is passed by reference and may change, so the damage below goes by the local
        // value, not by the state.
        Entity.GetAttackingData(ref isLeftHand, out _, out _, out var weapon);
        ApplyAttack(
            isLeftHand,
            weapon,
            data.simulateSeed,
            data.triggerIndex,
            Entity.GetWeaponDamageInfo(weapon.GetWeaponItem()!),
            GetDamageAmounts(isLeftHand),
            data.aimPosition
        );
    }

    /// <summary>
    /// Attacks of the server's own characters skip the checks and become pending without a seed or
    /// delay. Those of distant players get the seed from the sender's timestamp, so that both sides
    /// draw alike: 20000 gives 20000 % 16384 = 3616.
    /// </summary>
    protected virtual void ProceedAttackStateAtServer(long peerTimestamp, bool isLeftHand)
    {
        var state = new AttackState { IsLeftHand = isLeftHand };
        if (Entity.IsOwnedByDistantPlayer)
        {
            // A bad line delivers at once what was done one after another.
            if (_serverState is { } former)
            {
                // There is room for one pending attack. The former is started now, before the new
                // one is judged, or it would be overwritten and never run.
                _serverState = null;
                AttackRoutine(peerTimestamp, former).Forget();
            }
            if (IsDrawing)
                PutArrowBack(); // so did its owner, or he couldn't begin anew
            // A refusal leaves nothing pending. Without a manager there is no least time between
            // attacks.
            if (_manager is not null && !_manager.IsAcceptNewAction() || !Entity.IsAttackAcceptable(ref isLeftHand))
                return;
            var weapon = Entity.GetAvailableWeapon(ref isLeftHand).GetWeaponItem();
            if (weapon?.FireType == FireType.FireOnRelease && !Entity.ChargeComponent.WillDoActionWhenStopCharging)
                return;
            // Noted only after all checks, so that a refused attack doesn't hold up the next one.
            _manager?.ActionAccepted();
            (state.SimulateSeed, state.Delay) = (GetSimulateSeed(peerTimestamp), FindDelay(peerTimestamp));
        }
        _serverState = state;
    }

    public virtual bool WriteClientAttackState(long writeTimestamp, NetWriter writer) => Write(ref _clientState, writeTimestamp, writer);

    public virtual bool WriteServerAttackState(long writeTimestamp, NetWriter writer) => Write(ref _serverState, writeTimestamp, writer);

    public virtual void ReadClientAttackStateAtServer(long peerTimestamp, NetReader reader)
    {
        var isLeftHand = reader.ReadBool();
        // A message cut short is dropped, as its hand can't be relied on.
        if (!reader.IsBroken)
            ProceedAttackStateAtServer(peerTimestamp, isLeftHand);
    }

    public virtual void ReadServerAttackStateAtClient(long peerTimestamp, NetReader reader)
    {
        // Read even by those who then ignore it, so that the reader moves past this value.
        var isLeftHand = reader.ReadBool();
        if (IsServer || IsOwnerClient || reader.IsBroken)
            return;
        if (IsDrawing)
            base.CancelAll(); // and keeps triggers that have overtaken this
        AttackRoutine(peerTimestamp, new AttackState { IsLeftHand = isLeftHand }).Forget();
    }

    /// <summary>
    /// Gives false and writes nothing when no attack is pending. The slot is emptied before the
    /// attack starts, so one attack isn't sent twice.
    /// </summary>
    private bool Write(ref AttackState? pending, long writeTimestamp, NetWriter writer)
    {
        if (pending is not { } state)
            return false;
        pending = null;
        AttackRoutine(writeTimestamp, state).Forget();
        writer.WriteBool(state.IsLeftHand);
        return true;
    }
}
