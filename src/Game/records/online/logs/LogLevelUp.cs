/*
 * Records the level that a character has reached.
 */
namespace Torvane;

public partial class LogLevelUp : LogBase
{
    public string? CharId;
    public string? CharName;
    public int Level;
}
