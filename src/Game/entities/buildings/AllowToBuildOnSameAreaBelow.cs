/*
 * Allows building on an area only if a ray straight down from it meets another area of a type that
 * the new building accepts.
 */
using Engine.Space;

namespace Torvane;

/// <summary>An upper storey needs a lower one.</summary>
public partial class AllowToBuildOnSameAreaBelow : BaseBuildConditionForBuildingArea
{
    /// <summary>
    /// Used again by each call; hits beyond 32 are not seen.
    /// </summary>
    private readonly Hit[] hits = new Hit[32];

    public Vector3 raycastOriginOffsets = Vector3.UnitY;
    public float raycastDistance = 10;

    /// <summary>One bit for each layer.</summary>
    public int layerMask = 1;

    public override bool AllowToBuild(BuildingArea sourceArea, BuildingEntity newBuilding)
    {
        // By default the ray starts 1 above the area and so ends 9 below it.
        var count = Physics.Raycast(sourceArea.Transform.Position + raycastOriginOffsets, -Vector3.UnitY, raycastDistance, hits, layerMask);
        foreach (var hit in hits.AsSpan(0, count))
        {
            // Starting above, the ray can meet the area itself, which doesn't count.
            if (hit.Transform != sourceArea.Transform
                && hit.Transform.GameObject.Get<BuildingArea>() is { } below
                && newBuilding.buildingTypes.Contains(below.buildingType))
                return true;
        }
        return false;
    }
}
