using Engine.Net;

namespace Torvane;

public partial class DefaultCharacterUseSkillComponent : BaseNetworkedGameEntityComponent<BaseCharacterEntity>, ICharacterUseSkillComponent
{
    public BaseSkill? UsingSkill { get; protected set; }

    public int UsingSkillLevel { get; protected set; }

    public bool IsCastingSkillCanBeInterrupted { get; protected set; }

    public bool IsCastingSkillInterrupted { get; protected set; }

    public float CastingSkillDuration { get; protected set; }

    public float CastingSkillCountDown { get; protected set; }

    public bool IsUsingSkill { get; protected set; }

    public double LastUseSkillEndTime { get; protected set; }

    public float MoveSpeedRateWhileUsingSkill { get; protected set; }

    public MovementRestriction MovementRestrictionWhileUsingSkill { get; protected set; }

    public float UseSkillTotalDuration { get; set; }

    public float[] UseSkillTriggerDurations { get; set; } = [];

    public virtual void InterruptCastingSkill() => throw new NotImplementedException();

    public virtual void CancelSkill() => throw new NotImplementedException();

    public virtual void ClearUseSkillStates() => throw new NotImplementedException();

    public virtual void UseSkill(int dataId, bool isLeftHand, uint targetObjectId, AimPosition aimPosition) => throw new NotImplementedException();

    public virtual void UseSkillItem(int itemIndex, bool isLeftHand, uint targetObjectId, AimPosition aimPosition) => throw new NotImplementedException();

    public virtual bool WriteClientUseSkillState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteServerUseSkillState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteClientUseSkillItemState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteServerUseSkillItemState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteClientUseSkillInterruptedState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteServerUseSkillInterruptedState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual void ReadClientUseSkillStateAtServer(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadServerUseSkillStateAtClient(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadClientUseSkillItemStateAtServer(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadServerUseSkillItemStateAtClient(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadClientUseSkillInterruptedStateAtServer(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadServerUseSkillInterruptedStateAtClient(long peerTimestamp, NetReader reader) => throw new NotImplementedException();
}
