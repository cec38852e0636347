/*
 * Names the states that the home system's controller can take.
 */
namespace Brevant;

public enum HomeSystemState
{
    Start = 0,
    Initialize = 1,
    Idle = 2,
    ActivatingHome = 3,
    Home = 4,
    End = 5,
}
