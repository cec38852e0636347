/*
 * Holds the game's save system and offers it read-only through SaveSystem.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public partial class GameInstance
{
    [AllowNull] public BaseGameSaveSystem saveSystem;

    public BaseGameSaveSystem SaveSystem => saveSystem;
}
