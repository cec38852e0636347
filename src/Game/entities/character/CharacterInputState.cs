namespace Torvane;

/// <summary>Which parts of a character's state a message carries.</summary>
[Flags]
public enum CharacterInputState : ushort
{
    None = 0,
    IsMoving = 1,
    IsAttacking = 2,
    IsUsingSkill = 4,
    IsUsingSkillItem = 8,
    IsUsingSkillInterrupted = 16,
    IsReloading = 32,
    IsChargeStarting = 64,
    IsChargeStopping = 128,
}
