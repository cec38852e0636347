/*
 * Names six stages of a sequence, numbered in order from 0.
 */
namespace Toolkit;

public enum SequenceState
{
    Intro = 0,
    PreMain = 1,
    Main = 2,
    Result = 3,
    Reset = 4,
    End = 5,
}
