namespace Toolkit;

public enum TriggerBehaviour
{
    WhenEnter = 0,
    WhenInTheArea = 1,
    WhenOutOfArea = 2,
}
