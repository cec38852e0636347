/*
 * Four single-bit directions and their diagonals, so DownLeft is 1 | 4 = 5.
 */
namespace Torvane;

[Flags]
public enum DirectionType2D : byte
{
    Down = 1,
    Up = 2,
    Left = 4,
    Right = 8,
    DownLeft = Down | Left,
    DownRight = Down | Right,
    UpLeft = Up | Left,
    UpRight = Up | Right,
}
