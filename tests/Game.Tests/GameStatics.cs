using System.Runtime.CompilerServices;

/// <summary>What the game keeps beside the engine's world, and a test would find there after another.</summary>
internal static class GameStatics
{
    [ModuleInitializer]
    internal static void ClearForEachTest() => MainLoop.Restarting += () => GameInstance.PlayingCharacter = null;
}
