using Engine.Net;

namespace Torvane;

public partial class DefaultCharacterAttackComponent : BaseNetworkedGameEntityComponent<BaseCharacterEntity>, ICharacterAttackComponent
{
    public bool IsAttacking { get; protected set; }

    public double LastAttackEndTime { get; protected set; }

    public float MoveSpeedRateWhileAttacking { get; protected set; }

    public MovementRestriction MovementRestrictionWhileAttacking { get; protected set; }

    public float AttackTotalDuration { get; set; }

    public float[] AttackTriggerDurations { get; set; } = [];

    public virtual void CancelAttack() => throw new NotImplementedException();

    public virtual void ClearAttackStates() => throw new NotImplementedException();

    public virtual void Attack(bool isLeftHand) => throw new NotImplementedException();

    public virtual bool WriteClientAttackState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual bool WriteServerAttackState(long writeTimestamp, NetWriter writer) => throw new NotImplementedException();

    public virtual void ReadClientAttackStateAtServer(long peerTimestamp, NetReader reader) => throw new NotImplementedException();

    public virtual void ReadServerAttackStateAtClient(long peerTimestamp, NetReader reader) => throw new NotImplementedException();
}
