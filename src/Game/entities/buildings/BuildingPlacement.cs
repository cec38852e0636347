using Engine.Space;

namespace Torvane;

/// <summary>Judges on the server where a player wants to build, by the same rules that showed him the place.</summary>
internal static class BuildingPlacement
{
    // The ground may be a little higher or lower than the player saw it.
    private const float AboveGround = 1;
    private const float BelowGround = 0.5f;

    private static readonly Hit[] surfaces = new Hit[32];
    private static readonly Collider[] met = new Collider[128];

    /// <param name="parent">On which building he wants to put it; none for the ground.</param>
    /// <param name="pose">What he asked for, and where it will stand.</param>
    public static bool IsGood(BuildingEntity template, BasePlayerCharacterEntity builder, BuildingEntity? parent, ref (Vector3 Position, float Yaw) pose)
    {
        var preview = template.Copy(position: pose.Position, rotation: Angles.FromEuler(0, pose.Yaw, 0), active: true);
        try
        {
            preview.SetupAsBuildMode(builder);
            if (parent is null)
                FindSurface(preview);
            else
                FindAreaOf(parent, preview);
            if (parent is not null && !preview.BuildingArea.Exists())
                return false;
            preview.BuildYRotation = pose.Yaw - (preview.BuildingArea?.Transform.Euler.Y ?? 0);
            preview.UpdateBuildingAreaSnapping();
            FindObstacles(preview);
            pose = (preview.Transform.Position, preview.Transform.Euler.Y);
            return preview.IsPlaceGood();
        }
        finally
        {
            preview.GameObject.Destroy();
        }
    }

    // He may point at one end of an area and build at another, so those of a building are searched by their places.
    private static void FindAreaOf(BuildingEntity parent, BuildingEntity preview)
    {
        var least = BelowGround;
        foreach (var area in parent.GameObject.GetAllInChildren<BuildingArea>())
        {
            var place = area.snapBuildingObject ? area.Transform.Position : area.Get<Collider>()?.ClosestPoint(preview.Transform.Position);
            if (place is not { } nearest || !preview.buildingTypes.Contains(area.buildingType))
                continue;
            var distance = Vector3.Distance(nearest, preview.Transform.Position);
            if (distance >= least)
                continue;
            least = distance;
            (preview.BuildingArea, preview.HitSurface, preview.HitSurfaceNormal) = (area, true, Vector3.UnitY);
        }
    }

    private static void FindSurface(BuildingEntity preview)
    {
        var count = Physics.Raycast(
            preview.Transform.Position + Vector3.UnitY * AboveGround, -Vector3.UnitY, AboveGround + BelowGround, surfaces,
            GameInstance.Singleton.GetBuildLayerMask(), Triggers.Include);
        foreach (var hit in surfaces.AsSpan(0, count))
        {
            var found = hit.Transform.GameObject;
            if (found.GetInParent<BuildingEntity>() is not null)
                continue;
            var area = found.Get<BuildingArea>();
            if (area is null ? hit.Collider.IsTrigger || !BuildingEntity.MayStandAt(hit.Point) : !preview.buildingTypes.Contains(area.buildingType))
                continue;
            (preview.BuildingArea, preview.HitSurface, preview.HitSurfaceNormal) = (area, true, hit.Normal);
            return;
        }
    }

    private static void FindObstacles(BuildingEntity preview)
    {
        foreach (var material in preview.GameObject.GetAllInChildren<BuildingMaterial>())
        {
            if (material.CacheCollider is not { } collider)
                continue;
            material.Setup(0);
            var handler = material.Get<BuildingMaterialBuildModeHandler>()!;
            var box = collider.GetTurnedBox();
            var count = Physics.OverlapBox(box.Centre, box.Size / 2, collider.Transform.Rotation, met, Physics.AllLayers, Triggers.Include);
            foreach (var other in met.AsSpan(0, count))
            {
                if (other.Transform.Root != preview.Transform.Root)
                    handler.TriggerEnter(other.GameObject, other);
            }
        }
    }
}
