using Engine.Space;

namespace Torvane;

/// <summary>
/// Two who stand close may have a trunk between them. Neither blades nor teeth go through what one can't see through, so whoever wants to
/// strike steps around it. Half of him has to be hidden: a post is no shelter.
/// </summary>
internal static class Shelter
{
    private const float Chest = 1.2f; // what is lower, one strikes over
    private const float HalfWidth = 0.2f;

    public static bool IsBetween(BaseGameEntity striker, BaseGameEntity target) =>
        target is BaseCharacterEntity && !MapPlane.IsFlat && IsBetween(striker.EntityTransform.Position, target.EntityTransform.Position);

    private static bool IsBetween(Vector3 from, Vector3 to)
    {
        var aside = Vector3.Cross(MapPlane.Along(to - from).Normalized(), Vector3.UnitY) * HalfWidth;
        return IsHidden(from, to) && (IsHidden(from, to + aside) || IsHidden(from, to - aside));
    }

    private static bool IsHidden(Vector3 from, Vector3 to)
    {
        var game = GameInstance.Singleton;
        var solid = game.MixWithAttackObstacleLayers(1 << game.harvestableLayer | 1 << game.buildingLayer);
        return Physics.Raycast(from + Vector3.UnitY * Chest, (to - from).Normalized(), Vector3.Distance(from, to), out _, solid, Triggers.Ignore);
    }
}
