/*
 * Picks the sizes by which GameArea.GetRandomPosition scatters; both shapes are rectangles.
 */
namespace Torvane;

public enum GameAreaType
{
    Radius = 0,
    Square = 1,
}
