/*
 * Keeps one wall frame in a static field and moves it between memory and a file in the working
 * directory. Load comes first: it leaves an object in the field even if nothing could be read, and
 * Save and SetWallDepthBuffer rely on that object.
 */
using Engine.Storage;

namespace Toolkit;

public static class InteractWallDataController
{
    public const string filePath = "./InteractWall.dat";

    /// <summary>
    /// Samples are stored as ints and narrowed to ushort on reading; a missing buffer is written as
    /// null.
    /// </summary>
    private static readonly SaveForms forms = new SaveForms().Add<InteractWallData>(
        nameof(InteractWallData),
        (wall, to) => to.Add("wallDepthBuffer", wall.wallDepthBuffer is { } depths ? Array.ConvertAll(depths, depth => (int)depth) : null),
        (wall, from) =>
        {
            wall.wallDepthBuffer = from.Get<List<int>?>("wallDepthBuffer")?.ConvertAll(depth => (ushort)depth).ToArray();
            return wall;
        });

    public static InteractWallData? data;

    public static bool IsLoaded { get; private set; }

    public static void Load()
    {
        data = SaveFile.TryRead<InteractWallData>(filePath, forms, out var stored) ? stored : new InteractWallData();
        IsLoaded = true;
    }

    /// <summary>
    /// Blocks the caller until the file is written.
    /// </summary>
    public static void Save() => SaveFile.Write(filePath, data!, forms).GetAwaiter().GetResult();

    /// <summary>What is in memory stays.</summary>
    public static void ResetData() => SaveFile.Delete(filePath);

    public static void SetWallDepthBuffer(ushort[] wallDepthBuffer) => data!.wallDepthBuffer = wallDepthBuffer;

    public static ushort[]? GetWallDepthBuffer() => data?.wallDepthBuffer;
}
