/*
 * Tells battle royale messages apart by fixed numbers from 0 to 2.
 */
namespace Torvane;

public enum BattleRoyaleMessage
{
    CurrentData = 0,
    UpdateLadder = 1,
    UpdatePlayer = 2,
}
