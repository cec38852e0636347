/*
 * Selects whether the current or the respawn position gets saved.
 */
namespace Torvane;

public enum CurrentPositionSaveMode
{
    UseCurrentPosition = 0,
    UseRespawnPosition = 1,
}
