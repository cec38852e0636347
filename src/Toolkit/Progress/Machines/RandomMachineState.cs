/*
 * Names the phases a machine runs through, from Idle round to Idle.
 */
namespace Toolkit;

public enum RandomMachineState
{
    Idle = 0,
    Start = 1,
    Running = 2,
    SlowAndStop = 3,
    End = 4,
}
