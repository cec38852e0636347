/*
 * Orders a small game's stages; NextState adds one, so the numbers must stay consecutive.
 */
namespace Brevant;

public enum MiniGameState
{
    Start = 0,
    LoadAssets = 1,
    Initialize = 2,
    Idle = 3,
    Play = 4,
    Completed = 5,
    Failed = 6,
    End = 7,
}
