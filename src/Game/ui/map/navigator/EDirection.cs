/*
 * Names four sides by fixed numbers, which reordering the names wouldn't change.
 */
namespace Brevant;

public enum EDirection
{
    Right = 0,
    Left = 1,
    Top = 2,
    Down = 3,
}
