using Engine.Pictures;
using Engine.Space;

namespace Torvane;

/// <summary>Trees, boulders, walls: whatever stands about.</summary>
internal static class Scenery
{
    private const int MostLeftOut = 4;
    private const float Trunk = 0.5f;

    /// <summary>Whether a thing isn't drawn, because it would hide who is looked at.</summary>
    public static bool IsLeftOut(GameObject thing, Camera camera) =>
        thing.GetInParent<PlantedThing>() is { } planted ? Sightline.IsLeftOut(planted, camera)
        : thing.Get<ModelView>() is { } view && Sightline.IsLeftOut(view, camera);

    /// <summary>Whether anything solid stands between two places.</summary>
    public static bool Hides(Vector3 point, Vector3 eye) =>
        Physics.Raycast(eye, (point - eye).Normalized(), Vector3.Distance(eye, point), out _, GameInstance.Singleton.MixWithAttackObstacleLayers(1 << GameInstance.Singleton.buildingLayer), Triggers.Ignore);

    /// <summary>Whether something that is drawn stands before a place.</summary>
    /// <param name="others">Layers of what hides it besides.</param>
    public static bool Hides(Vector3 point, Camera camera, int others = 0)
    {
        var (from, game) = (camera.Transform.Position, GameInstance.Singleton);
        var (way, length) = ((point - from).Normalized(), Vector3.Distance(from, point) - 0.2f);
        var opaque = game.MixWithAttackObstacleLayers(1 << game.buildingLayer | others);
        for (var i = 0; i < MostLeftOut && length > 0; i++)
        {
            if (!Physics.Raycast(from, way, length, out var hit, opaque, Triggers.Ignore))
                return false;
            if (!IsLeftOut(hit.Collider.GameObject, camera))
                return true;
            from += way * (hit.Distance + Trunk);
            length -= hit.Distance + Trunk;
        }
        return false;
    }
}
