namespace Torvane;

/// <summary>What a character does with its target.</summary>
public enum TargetActionType
{
    ClickActivate = 0,
    Attack = 1,
    UseSkill = 2,
    HoldClickActivate = 3,
}
