/*
 * The role in which a game is started, with its numbers fixed.
 */
namespace Torvane;

public enum GameStartType
{
    Client = 0,
    Host = 1,
    SinglePlayer = 2,
}
