/*
 * Keeps the two wall distances in a static field and stores them in a file in the working
 * directory. Load has to run before Save, which takes it for granted that the field holds an
 * object.
 */
using Engine.Storage;

namespace Toolkit;

public class SensorWallDataController
{
    public const string filePath = "./SensorWall.dat";

    private static readonly SaveForms forms = new SaveForms().Add<SensorWallData>(
        nameof(SensorWallData),
        (wall, to) => to.Add("MinDistanceFromWall", wall.MinDistanceFromWall).Add("MaxDistanceFromWall", wall.MaxDistanceFromWall),
        (wall, from) =>
        {
            wall.MinDistanceFromWall = from.Get<int>("MinDistanceFromWall");
            wall.MaxDistanceFromWall = from.Get<int>("MaxDistanceFromWall");
            return wall;
        });

    public static SensorWallData? data;

    public static bool IsLoaded { get; private set; }

    public static void Load()
    {
        // If nothing can be read, both distances start at 0.
        data = SaveFile.TryRead<SensorWallData>(filePath, forms, out var stored) ? stored : new SensorWallData();
        IsLoaded = true;
    }

    /// <summary>
    /// Blocks until the write is done, so its error reaches the caller.
    /// </summary>
    public static void Save() => SaveFile.Write(filePath, data!, forms).GetAwaiter().GetResult();

    /// <summary>What is in memory stays.</summary>
    public static void ResetData() => SaveFile.Delete(filePath);
}
