namespace Toolkit;

public enum CharacterMoveState
{
    Idle = 0,
    Walk = 1,
    Run = 2,
    Jump = 3,
    Falling = 4,
    Landing = 5,
    Dash = 6,
    NormalAttack = 7,
    Casting = 8,
    BattleIdle = 9,
    Die = 10,
}
