/*
 * Chooses whether clicking, keys or both steer the character.
 */
namespace Torvane;

public enum PlayerCharacterControllerMode
{
    PointClick = 0,
    WASD = 1,
    Both = 2,
}
