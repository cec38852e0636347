/*
 * Packs a character's fresh actions and movement into one packet per tick and unpacks it on the
 * other side. SendClientState and SendServerState let each component append its block to one
 * writer and gather a flag for each block; WriteCharacterState then puts the header and the flags
 * in front. ReadClientStateAtServer and ReadServerStateAtClient take the flags first and hand the
 * reader to the same components in the same order. The blocks have no separators here, so a new
 * part must be added at the same place in all four methods, with its own flag.
 */
using Engine.Net;

namespace Torvane;

/// <summary>
/// What it began to do since the last network tick, and how it moves. A message holds the parts in the order in which
/// they are written here.
/// </summary>
public abstract partial class BaseCharacterEntity
{
    public override void SendClientState(long writeTimestamp)
    {
        // The writer is reused from call to call, so it must be emptied first, or blocks left from
        // an earlier call would travel again under the wrong flags.
        var blocks = s_EntityStateDataWriter;
        blocks.Reset();
        var state = CharacterInputState.None;
        // A component returns true when its block must be announced. Flag and block belong
        // together: a block without its flag would be taken for the start of the next part.
        if (ReloadComponent.WriteClientReloadState(writeTimestamp, blocks))
            state |= CharacterInputState.IsReloading;
        // Stop goes before start, so if both fall into one tick the receiver ends the old charge
        // before it begins the new one.
        if (ChargeComponent.WriteClientStopChargeState(writeTimestamp, blocks))
            state |= CharacterInputState.IsChargeStopping;
        if (ChargeComponent.WriteClientStartChargeState(writeTimestamp, blocks))
            state |= CharacterInputState.IsChargeStarting;
        if (AttackComponent.WriteClientAttackState(writeTimestamp, blocks))
            state |= CharacterInputState.IsAttacking;
        if (UseSkillComponent.WriteClientUseSkillInterruptedState(writeTimestamp, blocks))
            state |= CharacterInputState.IsUsingSkillInterrupted;
        if (UseSkillComponent.WriteClientUseSkillItemState(writeTimestamp, blocks))
            state |= CharacterInputState.IsUsingSkillItem;
        if (UseSkillComponent.WriteClientUseSkillState(writeTimestamp, blocks))
            state |= CharacterInputState.IsUsingSkill;
        // Taken before movement is asked, so any action makes the packet reliable, while movement
        // alone does so only if it asks for it through shouldSendReliably.
        var isReliable = state != CharacterInputState.None;
        // A character without movement, or with movement switched off, adds no block and no flag,
        // and its actions are still sent.
        if (Movement is { Enabled: true } movement && movement.WriteClientState(writeTimestamp, blocks, out var shouldSendReliably))
        {
            state |= CharacterInputState.IsMoving;
            isReliable |= shouldSendReliably;
        }
        // An idle tick sends no state packet. A reload while walking gives 32 + 1 = 33, and the
        // packet then holds the reload block followed by the movement block.
        if (state != CharacterInputState.None)
        {
            WriteCharacterState(writeTimestamp, state);
            CurrentGameManager.Client.SendPacket(s_EntityStateMessageWriter, DeliveryOf(isReliable), STATE_DATA_CHANNEL);
        }
        // Stands outside the condition above, so hits are handed over even in a tick that has no
        // state to send.
        CurrentGameManager.HitRegistrationManager.SendHitRegToServer();
    }

    /// <summary>
    /// Goes through the same steps as SendClientState with the components' server halves, but sends
    /// to the subscribers and hands over no hits.
    /// </summary>
    public override void SendServerState(long writeTimestamp)
    {
        var blocks = s_EntityStateDataWriter;
        blocks.Reset();
        var state = CharacterInputState.None;
        if (ReloadComponent.WriteServerReloadState(writeTimestamp, blocks))
            state |= CharacterInputState.IsReloading;
        if (ChargeComponent.WriteServerStopChargeState(writeTimestamp, blocks))
            state |= CharacterInputState.IsChargeStopping;
        if (ChargeComponent.WriteServerStartChargeState(writeTimestamp, blocks))
            state |= CharacterInputState.IsChargeStarting;
        if (AttackComponent.WriteServerAttackState(writeTimestamp, blocks))
            state |= CharacterInputState.IsAttacking;
        if (UseSkillComponent.WriteServerUseSkillInterruptedState(writeTimestamp, blocks))
            state |= CharacterInputState.IsUsingSkillInterrupted;
        if (UseSkillComponent.WriteServerUseSkillItemState(writeTimestamp, blocks))
            state |= CharacterInputState.IsUsingSkillItem;
        if (UseSkillComponent.WriteServerUseSkillState(writeTimestamp, blocks))
            state |= CharacterInputState.IsUsingSkill;
        // As on the client, the actions decide first and movement can only raise the packet to
        // reliable, never lower it.
        var isReliable = state != CharacterInputState.None;
        if (Movement is { Enabled: true } movement && movement.WriteServerState(writeTimestamp, blocks, out var shouldSendReliably))
        {
            state |= CharacterInputState.IsMoving;
            isReliable |= shouldSendReliably;
        }
        if (state == CharacterInputState.None)
            return;
        WriteCharacterState(writeTimestamp, state);
        SendPacketToSubscribers(s_EntityStateMessageWriter, DeliveryOf(isReliable), STATE_DATA_CHANNEL);
    }

    /// <summary>
    /// The reader must already stand at the flags, as the time is passed in and the header's first
    /// three values are not read here. Masking out IsMoving means that walking alone keeps
    /// immunity: 1 leaves 0, while 33 leaves 32 and ends it.
    /// </summary>
    public override void ReadClientStateAtServer(long peerTimestamp, NetReader reader)
    {
        var state = (CharacterInputState)reader.ReadPackedUShort();
        // Whoever acts has arrived, even if his client never says so to stay out of danger.
        if ((state & ~CharacterInputState.IsMoving) != 0)
            IsImmune = false;
        // From here on each block is read only if its flag is set, in the order of
        // SendClientState. Swapping two of these would make a component read another one's bytes.
        if (state.Has(CharacterInputState.IsReloading))
            ReloadComponent.ReadClientReloadStateAtServer(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsChargeStopping))
            ChargeComponent.ReadClientStopChargeStateAtServer(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsChargeStarting))
            ChargeComponent.ReadClientStartChargeStateAtServer(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsAttacking))
            AttackComponent.ReadClientAttackStateAtServer(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsUsingSkillInterrupted))
            UseSkillComponent.ReadClientUseSkillInterruptedStateAtServer(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsUsingSkillItem))
            UseSkillComponent.ReadClientUseSkillItemStateAtServer(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsUsingSkill))
            UseSkillComponent.ReadClientUseSkillStateAtServer(peerTimestamp, reader);
        // Movement is the last block, so if there is no Movement to read it, no other part is
        // shifted by the bytes that stay behind.
        if (state.Has(CharacterInputState.IsMoving))
            Movement?.ReadClientStateAtServer(peerTimestamp, reader);
    }

    /// <summary>
    /// Mirrors SendServerState block by block. Unlike the server's reader it leaves IsImmune alone.
    /// </summary>
    public override void ReadServerStateAtClient(long peerTimestamp, NetReader reader)
    {
        var state = (CharacterInputState)reader.ReadPackedUShort();
        if (state.Has(CharacterInputState.IsReloading))
            ReloadComponent.ReadServerReloadStateAtClient(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsChargeStopping))
            ChargeComponent.ReadServerStopChargeStateAtClient(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsChargeStarting))
            ChargeComponent.ReadServerStartChargeStateAtClient(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsAttacking))
            AttackComponent.ReadServerAttackStateAtClient(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsUsingSkillInterrupted))
            UseSkillComponent.ReadServerUseSkillInterruptedStateAtClient(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsUsingSkillItem))
            UseSkillComponent.ReadServerUseSkillItemStateAtClient(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsUsingSkill))
            UseSkillComponent.ReadServerUseSkillStateAtClient(peerTimestamp, reader);
        if (state.Has(CharacterInputState.IsMoving))
            Movement?.ReadServerStateAtClient(peerTimestamp, reader);
    }

    /// <summary>
    /// Call it only after the blocks are written, since it copies what the data writer holds at
    /// that moment. Two writers are needed because the flags stand before the blocks but are known
    /// only once every component has been asked.
    /// </summary>
    private void WriteCharacterState(long writeTimestamp, CharacterInputState state)
    {
        var message = s_EntityStateMessageWriter;
        message.Reset();
        message.WritePackedUShort(GameNetworkingConsts.EntityState);
        message.WritePackedUInt(ObjectId);
        message.WritePackedLong(writeTimestamp);
        // The readers begin at this value; message kind, object id and time must be consumed
        // before they are called.
        message.WritePackedUShort((ushort)state);
        message.WriteRaw(s_EntityStateDataWriter.Written);
    }
}
