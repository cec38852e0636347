using Engine.Space;

namespace Torvane;

/// <summary>Takes its user to the nearest place where one can walk.</summary>
public partial class WarpToTargetSkill : SimpleWarpToTargetSkill
{
    private const float SearchDistance = 12;

    protected override bool TryFindPlace(Vector3 aimed, out Vector3 place) => Navigation.NearestPoint(aimed, SearchDistance, out place);
}
