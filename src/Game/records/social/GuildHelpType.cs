/*
 * Tells kinds of guild help apart; the value travels as a byte.
 */
namespace Torvane;

public enum GuildHelpType
{
    Item = 0,
    Build = 1,
}
