using System.Runtime.CompilerServices;

/// <summary>What the game keeps beside the engine's world, and a test would find there after another.</summary>
internal static class GameStatics
{
    private const int WorldsBetweenCollections = 50;

    private static int worlds;

    [ModuleInitializer]
    internal static void ClearForEachTest() => MainLoop.Restarting += () =>
    {
        GameInstance.PlayingCharacter = null;
        // With each world it takes longer than many tests; without, a process grows by gigabytes.
        if (!Garbage.IsCollectedOnRequest && ++worlds % WorldsBetweenCollections == 0)
            GC.Collect();
    };
}
