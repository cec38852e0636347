namespace Engine;

/// <summary>Looking through the whole memory, at moments when much has been let go.</summary>
public static class Garbage
{
    /// <summary>Off where the game begins and ends again and again, as in tests: each time all content is looked through.</summary>
    public static bool IsCollectedOnRequest { get; set; } = true;

    /// <param name="waits">Or the frames go on meanwhile.</param>
    public static void Collect(bool waits)
    {
        if (IsCollectedOnRequest)
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, waits);
    }
}
