/*
 * Moves skill use between the owner, the server and the watching clients. The owner's Write
 * methods start UseSkillRoutine at once and send the request; on the server the Read methods lead
 * to the Proceed methods, which check it, and Accept places it in _serverState.
 * WriteServerUseSkillState then starts the server's own routine and tells the others. A dodge roll
 * that comes too early is kept in _earlyRoll and tried again by TryEarlyRoll. Interruptions travel
 * the same way, as a flag in the pending state, and trigger messages bring the aim to machines
 * that do not drive the character.
 */
using Engine.Net;

namespace Torvane;

// How a skill comes from its owner to the server, and from there to the others.
public partial class DefaultCharacterUseSkillComponent
{
    private static readonly RemoteCall<DefaultCharacterUseSkillComponent, SimulateActionTriggerData> allSimulateActionTrigger =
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
        // The machine that drives the character is passed over, so that it does not apply its own
        // trigger a second time.
        if (!IsOwnerClientOrOwnedByServer)
            _triggers.Arrive(data);
    }

    private void ApplyTrigger(UseSkillState state, SimulateActionTriggerData data)
    {
        var isLeftHand = state.IsLeftHand;
        var skill = state.Skill!;
        // Weapon and damages are worked out from the character as it is now; only seed, trigger
        // index and aim come from the message. The call may change the hand, and the damages use
        // the changed one.
        Entity.GetUsingSkillData(skill, ref isLeftHand, out _, out _, out var weapon);
        ApplySkillUsing(
            skill,
            state.SkillLevel,
            isLeftHand,
            weapon,
            data.simulateSeed,
            data.triggerIndex,
            skill.GetAttackDamages(Entity, state.SkillLevel, isLeftHand),
            state.TargetObjectId,
            data.aimPosition
        );
    }

    protected virtual void ProceedUseSkillStateAtServer(
        long peerTimestamp,
        int dataId,
        bool isLeftHand,
        uint targetObjectId,
        AimPosition aimPosition
    )
    {
        // An unknown ID gives null here, which also fails the test for a dodge roll below.
        var asked = GameInstance.Skills.GetValueOrDefault(dataId);
        if (!IsAcceptable() || !Entity.CanUseSkill(asked))
        {
            // Kept instead of refused, with a newer roll replacing an older one. The level of 0 is
            // never used, because the retry passes on only the ID and looks the level up again.
            if (Entity.IsOwnedByDistantPlayer && asked is DodgeRollSkill)
                _earlyRoll = (Time.UnscaledNow, peerTimestamp, MakeState(asked, 0, isLeftHand, targetObjectId, aimPosition));
            return;
        }
        // Skill and level come out of the server's own check, as the request carries no level.
        if (Entity.IsSkillAcceptable(dataId, isLeftHand, targetObjectId, out var skill, out var skillLevel))
            Accept(peerTimestamp, MakeState(skill, skillLevel, isLeftHand, targetObjectId, aimPosition));
    }

    protected virtual void ProceedUseSkillItemStateAtServer(
        long peerTimestamp,
        int itemIndex,
        bool isLeftHand,
        uint targetObjectId,
        AimPosition aimPosition
    )
    {
        if (!IsAcceptable() || !Entity.CanUseSkillItem())
            return;
        if (!Entity.IsSkillItemAcceptable(itemIndex, isLeftHand, targetObjectId, out var item, out var skill, out var skillLevel))
            return;
        // Set only after both checks have passed, so a refused request does not count as a use.
        Entity.LastUseItemTime = Time.UnscaledNow;
        var state = MakeState(skill, skillLevel, isLeftHand, targetObjectId, aimPosition);
        // Stays with the server's state; WriteServerUseSkillState writes no item ID.
        state.ItemDataId = item!.DataId;
        Accept(peerTimestamp, state);
    }

    private void TryEarlyRoll((double Time, long PeerTimestamp, UseSkillState State) roll)
    {
        var (time, timestamp, state) = roll;
        var isInTime = Time.UnscaledNow - time < LongestEarly;
        // Still in time but not yet possible: the roll stays for a later call. Once too old, it is
        // dropped below without being tried.
        if (isInTime && !Entity.CanUseSkill(state.Skill))
            return;
        // Cleared before the retry, because a refused retry may store the roll again and clearing
        // afterwards would erase it.
        _earlyRoll = null;
        if (isInTime)
            ProceedUseSkillStateAtServer(timestamp, state.Skill!.DataId, state.IsLeftHand, state.TargetObjectId, state.AimPosition);
    }

    /// <summary>
    /// The manager limits only distant players; other characters pass, and so does one without a
    /// manager.
    /// </summary>
    private bool IsAcceptable() => !Entity.IsOwnedByDistantPlayer || _manager is null || _manager.IsAcceptNewAction();

    private void Accept(long peerTimestamp, UseSkillState state)
    {
        if (Entity.IsOwnedByDistantPlayer)
        {
            // Seed and delay follow from the player's own timestamp, so an early roll keeps the
            // seed of its first request. For other characters the state stays as MakeState built
            // it.
            _manager?.ActionAccepted();
            (state.SimulateSeed, state.Delay) = (GetSimulateSeed(peerTimestamp), FindDelay(peerTimestamp));
        }
        // A skill for openings makes its target stay open, for a time that depends on whether the
        // skill needs ammunition. The delay is turned from milliseconds into seconds, 250 into
        // 0.25. A target that is not spawned is passed over.
        if (state.Skill is { isForOpenings: true } && Entity.CurrentGameManager.Assets.TryGetSpawnedObject<BaseCharacterEntity>(state.TargetObjectId, out var foe))
            foe.StayOpen(Entity, state.Skill.NeedsAmmo ? TimeToShoot : TimeToStrike, HeavyBlow.GetDelay(Entity) / 1000f);
        _serverState = state;
    }

    public virtual bool WriteClientUseSkillInterruptedState(long writeTimestamp, NetWriter writer)
    {
        // The three client writers test for patterns that exclude each other, so a pending state
        // is taken by just one of them. An interruption has no data of its own.
        if (_clientState is not { IsInterrupted: true })
            return false;
        _clientState = null;
        return true;
    }

    public virtual bool WriteServerUseSkillInterruptedState(long writeTimestamp, NetWriter writer)
    {
        if (_serverState is not { IsInterrupted: true })
            return false;
        _serverState = null;
        // The server carries out the interruption as it writes it, not when it was requested.
        ProceedUseSkillInterruptedState();
        return true;
    }

    public virtual bool WriteClientUseSkillItemState(long writeTimestamp, NetWriter writer)
    {
        if (_clientState is not { IsInterrupted: false, UseItem: true } state)
            return false;
        _clientState = null;
        // The owner starts before the server has agreed, so that the skill answers without delay.
        UseSkillRoutine(writeTimestamp, state).Forget();
        writer.WriteBool(state.IsLeftHand);
        // Sends the place of the item, not the skill; the server finds the skill and its level
        // from it.
        writer.WritePackedInt(state.ItemIndex);
        writer.WritePackedUInt(state.TargetObjectId);
        writer.WriteRecord(state.AimPosition);
        return true;
    }

    // The others see the skill, not the item.
    public virtual bool WriteServerUseSkillItemState(long writeTimestamp, NetWriter writer) => false;

    public virtual bool WriteClientUseSkillState(long writeTimestamp, NetWriter writer)
    {
        if (_clientState is not { IsInterrupted: false, UseItem: false } state)
            return false;
        _clientState = null;
        UseSkillRoutine(writeTimestamp, state).Forget();
        writer.WriteBool(state.IsLeftHand);
        // No level is sent, because the server looks it up.
        writer.WritePackedInt(state.Skill!.DataId);
        writer.WritePackedUInt(state.TargetObjectId);
        writer.WriteRecord(state.AimPosition);
        return true;
    }

    public virtual bool WriteServerUseSkillState(long writeTimestamp, NetWriter writer)
    {
        if (_serverState is not { IsInterrupted: false, UseItem: false } state)
            return false;
        _serverState = null;
        UseSkillRoutine(writeTimestamp, state).Forget();
        writer.WriteBool(state.IsLeftHand);
        writer.WritePackedInt(state.Skill!.DataId);
        // Here the level is included, since the watching clients take it from the message and do
        // not check the skill themselves.
        writer.WritePackedInt(state.SkillLevel);
        writer.WritePackedUInt(state.TargetObjectId);
        writer.WriteRecord(state.AimPosition);
        return true;
    }

    public virtual void ReadClientUseSkillStateAtServer(long peerTimestamp, NetReader reader)
    {
        // The values must be read in the order in which WriteClientUseSkillState writes them.
        // Nothing is done until the reader is known to be unbroken.
        var isLeftHand = reader.ReadBool();
        var dataId = reader.ReadPackedInt();
        var targetObjectId = reader.ReadPackedUInt();
        var aimPosition = reader.ReadRecord<AimPosition>();
        if (!reader.IsBroken)
            ProceedUseSkillStateAtServer(peerTimestamp, dataId, isLeftHand, targetObjectId, aimPosition);
    }

    public virtual void ReadClientUseSkillItemStateAtServer(long peerTimestamp, NetReader reader)
    {
        var isLeftHand = reader.ReadBool();
        var itemIndex = reader.ReadPackedInt();
        var targetObjectId = reader.ReadPackedUInt();
        var aimPosition = reader.ReadRecord<AimPosition>();
        if (!reader.IsBroken)
            ProceedUseSkillItemStateAtServer(peerTimestamp, itemIndex, isLeftHand, targetObjectId, aimPosition);
    }

    public virtual void ReadClientUseSkillInterruptedStateAtServer(long peerTimestamp, NetReader reader) => InterruptCastingSkill();

    public virtual void ReadServerUseSkillStateAtClient(long peerTimestamp, NetReader reader)
    {
        var isLeftHand = reader.ReadBool();
        var dataId = reader.ReadPackedInt();
        var skillLevel = reader.ReadPackedInt();
        var targetObjectId = reader.ReadPackedUInt();
        var aimPosition = reader.ReadRecord<AimPosition>();
        // Server and owner already run their own routine. An unknown skill ID is ignored, since
        // there would be nothing to play.
        if (IsServer || IsOwnerClient || reader.IsBroken || !GameInstance.Skills.TryGetValue(dataId, out var skill))
            return;
        // The server has already decided, so whatever skill or attack is still being shown gives
        // way to the new one.
        ClearUseSkillStates();
        Entity.AttackComponent.CancelAttack();
        UseSkillRoutine(peerTimestamp, MakeState(skill, skillLevel, isLeftHand, targetObjectId, aimPosition)).Forget();
    }

    /// <summary>
    /// Stays empty because WriteServerUseSkillItemState never sends anything.
    /// </summary>
    public virtual void ReadServerUseSkillItemStateAtClient(long peerTimestamp, NetReader reader) { }

    public virtual void ReadServerUseSkillInterruptedStateAtClient(long peerTimestamp, NetReader reader)
    {
        // Unlike the start of a skill, an interruption also applies to the owner, whose routine
        // began before the server's answer. The server has already done this while writing.
        if (!IsServer)
            ProceedUseSkillInterruptedState();
    }
}
