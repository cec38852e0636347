namespace Torvane;

/// <summary>How a movement begins and ends.</summary>
public enum Ease
{
    OutSine = 0,
    InSine = 1,
    InOutSine = 2,
    Linear = 3,
}
