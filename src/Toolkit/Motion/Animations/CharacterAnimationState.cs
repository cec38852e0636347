namespace Toolkit;

public enum CharacterAnimationState : uint
{
    Idle = 0,
    Run = 1,
    Walk = 2,
    Jump = 3,
    Falling = 4,
    Landing = 5,
    StartDash = 6,
    Dashing = 7,
    EndDash = 8,
    NormalAttack = 9,
    Casting = 10,
    BattleIdle = 11,
    Tired = 12,
    Die = 13,
}
