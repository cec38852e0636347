using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Trees, boulders, walls: whatever stands about.</summary>
internal static class Scenery
{
    /// <summary>Whether a thing isn't drawn, because it would hide who is looked at.</summary>
    public static bool IsLeftOut(GameObject thing, Camera camera) =>
        thing.GetInParent<PlantedThing>() is { } planted ? Sightline.IsLeftOut(planted, camera)
        : thing.Get<ModelView>() is { } view && Sightline.IsLeftOut(view, camera);
}
