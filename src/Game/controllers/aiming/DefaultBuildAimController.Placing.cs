namespace Torvane;

public partial class DefaultBuildAimController
{
    private readonly record struct Surface(Transform Transform, Vector3 Point, Vector3 Normal);

    // The player may point at the side of something, and from above nothing is seen of that.
    private const float Inwards = 0.01f;

    // Looking for the ground below a hit overwrites the hits, so they are taken out first.
    private readonly List<Surface> _surfaces = [];

    /// <summary>Nearest to where the player points first. True if the building stands on an area made for its kind.</summary>
    private bool LoopSetBuildingArea(BuildingEntity building, int count)
    {
        _surfaces.Clear();
        for (var i = 0; i < count; i++)
        {
            var surface = _physicFunctions.GetRaycastTransform(i);
            // Nobody builds on what can't be seen, such as the air over a shore.
            if (!_physicFunctions.GetRaycastIsTrigger(i) || surface.GameObject.Get<BuildingArea>() is not null)
                _surfaces.Add(new Surface(surface, _physicFunctions.GetRaycastPoint(i), _physicFunctions.GetRaycastNormal(i)));
        }
        building.BuildingArea = null;
        building.HitSurface = false;
        building.HitSurfaceNormal = -Vector3.UnitY;
        Vector3? found = null;
        foreach (var surface in _surfaces)
        {
            if (surface.Transform.Root == building.Transform.Root)
                continue;
            var position = GetBuildingPlacePosition(surface.Point - MapPlane.Along(surface.Normal) * Inwards);
            var isAbove = MapPlane.IsFlat || TryFindSurfaceBelow(surface.Transform, ref position);
            var area = surface.Transform.GameObject.Get<BuildingArea>();
            var isBuilding = surface.Transform.GameObject.GetInParent<BuildingEntity>() is not null;
            // Whoever points at a tree means the ground behind it.
            if (isAbove && area is null && !isBuilding && !BuildingEntity.MayStandAt(position))
                continue;
            found = position;
            if (!isAbove)
                continue;
            building.Transform.Position = position;
            if (area is not null && building.buildingTypes.Contains(area.buildingType))
            {
                building.BuildingArea = area;
                building.HitSurface = true;
                building.HitSurfaceNormal = surface.Normal;
                return true;
            }
            if (isBuilding)
                continue;
            building.HitSurface = true;
            building.HitSurfaceNormal = surface.Normal;
            break;
        }
        if (found is { } last)
            building.Transform.Position = last;
        else
            _surfaces.Clear();
        return false;
    }

    private bool TryFindSurfaceBelow(Transform surface, ref Vector3 position)
    {
        var count = _physicFunctions.RaycastDown(
            position, CurrentGameInstance.GetBuildLayerMask(), BUILDING_CONSTRUCTING_GROUND_FINDING_DISTANCE, Engine.Space.Triggers.Include);
        for (var i = 0; i < count; i++)
        {
            if (_physicFunctions.GetRaycastTransform(i) != surface)
                continue;
            position = GetBuildingPlacePosition(_physicFunctions.GetRaycastPoint(i));
            return true;
        }
        return false;
    }

    private Vector3 GetBuildingPlacePosition(Vector3 position)
    {
        if (!buildGridSnap)
            return position;
        var isFlat = MapPlane.IsFlat;
        return buildGridOffsets + new Vector3(
            Snap(position.X, buildGridSize),
            isFlat ? Snap(position.Y, buildGridSize) : position.Y,
            isFlat ? 0 : Snap(position.Z, buildGridSize));
    }

    // Halves go to the even multiple.
    private static float Snap(float value, float step) => step > 0 ? Numbers.RoundToInt(value / step) * step : value;
}
