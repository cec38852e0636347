namespace Toolkit;

public enum TriggerType
{
    ActiveObject = 0,
    InActiveObject = 1,
    PlayAnimation = 2,
    ChangeAnimationState = 3,
    CallTargetFunction = 4,
    CallEvent = 5,
}
