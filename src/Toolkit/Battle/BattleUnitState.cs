/*
 * Names a unit's states in an order that matters: those above GotHit count as dead.
 */
namespace Toolkit;

public enum BattleUnitState
{
    Idle = 0,
    CheckEnemyInRange = 1,
    SelectTarget = 2,
    MoveToTarget = 3,
    AttackTarget = 4,
    BattleIdle = 5,
    Skill = 6,
    GotHit = 7,
    Die = 8,
    End = 9,
}
