using Engine.Space;

namespace Torvane;

/// <summary>Where things land that somebody drops.</summary>
internal static class GroundDrops
{
    public const float GROUND_DETECTION_Y_OFFSETS = 3;

    private static readonly Hit[] s_findGroundRaycastHits = new Hit[4];

    /// <summary>Somewhere around the dropper, above the ground.</summary>
    public static Vector3 Scatter(BaseGameEntity? dropper)
    {
        var position = dropper.Exists() ? dropper.EntityTransform.Position : Vector3.Zero;
        var distance = GameInstance.Singleton.dropDistance;
        position += MapPlane.Across(SharedRandom.Range(-1f, 1f) * distance, SharedRandom.Range(-1f, 1f) * distance);
        return MapPlane.IsFlat ? position : position + new Vector3(0, GROUND_DETECTION_Y_OFFSETS, 0);
    }

    public static T? Make<T>(T? template, Vector3 position, Quaternion rotation) where T : BaseGameEntity
    {
        if (!template.Exists())
            return null;
        position = PhysicUtils.FindGroundedPosition(
            position, s_findGroundRaycastHits, 100, GameInstance.Singleton.GetItemDropGroundDetectionLayerMask());
        return BaseGameNetworkManager.Singleton!.Assets.GetObjectInstance(template.Identity.HashAssetId, position, rotation)?.Get<T>();
    }
}
