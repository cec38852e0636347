/*
 * Lets a character attack, and carries its attacks between client and server. What
 * WriteClientAttackState writes, ReadClientAttackStateAtServer must read in the same order; the
 * server's pair works likewise in the other direction.
 */
using Engine.Net;

namespace Torvane;

public partial interface ICharacterAttackComponent
{
    bool IsAttacking { get; }

    double LastAttackEndTime { get; }

    float MoveSpeedRateWhileAttacking { get; }

    MovementRestriction MovementRestrictionWhileAttacking { get; }

    float AttackTotalDuration { get; set; }

    float[] AttackTriggerDurations { get; set; }

    void CancelAttack();

    /// <summary>What hasn't landed doesn't any more.</summary>
    void InterruptAttack();

    /// <summary>
    /// Clears the states; to stop an attack there are CancelAttack and InterruptAttack.
    /// </summary>
    void ClearAttackStates();

    void Attack(bool isLeftHand);

    bool WriteClientAttackState(long writeTimestamp, NetWriter writer);

    bool WriteServerAttackState(long writeTimestamp, NetWriter writer);

    void ReadClientAttackStateAtServer(long peerTimestamp, NetReader reader);

    void ReadServerAttackStateAtClient(long peerTimestamp, NetReader reader);
}
