/*
 * Tells MapInfo.IsOpponent whom to count as opponents; travels as one byte.
 */
namespace Torvane;

public enum PvpMode : byte
{
    None = 0,
    Pvp = 1,
    FactionPvp = 2,
    GuildPvp = 3,
}
