/*
 * Holds a frame's lock mark, which IsLocked reads and writes directly.
 */
namespace Torvane;

public partial class PlayerFrame : BaseGameData
{
    public bool isLocked;

    public bool IsLocked { get => isLocked; set => isLocked = value; }
}
