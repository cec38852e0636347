using Engine.Space;

namespace Torvane;

/// <summary>Where things land that somebody drops.</summary>
internal static class GroundDrops
{
    public const float GROUND_DETECTION_Y_OFFSETS = 3;

    private const float HeadHeight = 1.6f;
    private const float DeepestFall = 100;
    private const float Touch = 0.05f;
    private const float Step = 0.3f;
    private const int Tries = 4;

    private static readonly Hit[] s_findGroundRaycastHits = new Hit[16];

    /// <summary>On the ground around the dropper, or at his feet if there is no room, under the roof if there is one; else above the ground.</summary>
    public static Vector3 Scatter(BaseGameEntity? dropper)
    {
        var middle = dropper.Exists() ? dropper.EntityTransform.Position : Vector3.Zero;
        var position = ScatterAround(middle);
        if (MapPlane.IsFlat)
            return position;
        for (var i = 0; i <= Tries; i++)
        {
            if (TryFindGroundBelow(position + new Vector3(0, HeadHeight, 0), out var ground))
                return ground;
            position = i < Tries - 1 ? ScatterAround(middle) : middle;
        }
        return position + new Vector3(0, GROUND_DETECTION_Y_OFFSETS, 0);
    }

    public static T? Make<T>(T? template, Vector3 position, Quaternion rotation) where T : BaseGameEntity
    {
        if (!template.Exists())
            return null;
        return BaseGameNetworkManager.Singleton!.Assets.GetObjectInstance(template.Identity.HashAssetId, Lay(position), rotation)?.Get<T>();
    }

    /// <summary>What lies on something already stays there. From above, a floor isn't seen under the roof of the same house.</summary>
    internal static Vector3 Lay(Vector3 position)
    {
        var mask = GameInstance.Singleton.GetItemDropGroundDetectionLayerMask();
        var above = position + new Vector3(0, Touch, 0);
        return !MapPlane.IsFlat && Physics.Raycast(above, -Vector3.UnitY, 2 * Touch, s_findGroundRaycastHits, mask, Triggers.Ignore) > 0
            ? position
            : PhysicUtils.FindGroundedPosition(position, s_findGroundRaycastHits, DeepestFall, mask);
    }

    private static Vector3 ScatterAround(Vector3 middle)
    {
        var distance = GameInstance.Singleton.dropDistance;
        return middle + MapPlane.Across(SharedRandom.Range(-1f, 1f) * distance, SharedRandom.Range(-1f, 1f) * distance);
    }

    /// <summary>
    /// False within a wall, a trunk or a hill, and above what is higher than a step: nobody looks for it on a bough or a shelf.
    /// What is falling down holds nothing any more.
    /// </summary>
    private static bool TryFindGroundBelow(Vector3 head, out Vector3 ground)
    {
        var mask = GameInstance.Singleton.GetItemDropGroundDetectionLayerMask();
        var count = Physics.Raycast(head, -Vector3.UnitY, DeepestFall, s_findGroundRaycastHits, mask, Triggers.Ignore, inside: true);
        for (var i = 0; i < count; i++)
        {
            var hit = s_findGroundRaycastHits[i];
            if (hit.GameObject.GetInParent<BuildingEntity>() is { CurrentHp: < 1 })
                continue;
            ground = hit.Point;
            return hit.Distance > (hit.Collider is TerrainCollider ? 0 : HeadHeight - Step);
        }
        ground = default;
        return false;
    }
}
