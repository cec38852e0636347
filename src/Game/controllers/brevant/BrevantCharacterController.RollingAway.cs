using Engine.Space;

namespace Torvane;

/// <summary>Who rolls in a fight and doesn't steer wants to get away: back from his foe or aside, and neither into a mark nor off a ledge.</summary>
public partial class BrevantCharacterController
{
    private const float Shortened = 1; // metres: a roll along a wall is still one
    private const float Abreast = 1.2f; // of others that he would roll into
    private const float Beside = 0.5f; // a fire

    private static readonly float[] turnsFromFoe = [0, 30, -30, 60, -60, 90, -90, 120, -120];

    private Vector3? FindWayFromFoe()
    {
        var place = EntityTransform.Position;
        if (FindWhomToLeave(place) is not { } foe)
            return null;
        var away = MapPlane.Along(place - foe.EntityTransform.Position).Normalized();
        if (away == Vector3.Zero)
            away = -GetMoveDirection(0, 1);
        var (best, least) = (away, int.MaxValue);
        foreach (var turn in turnsFromFoe)
        {
            var way = Vector3.Transform(away, Angles.FromEuler(0, turn, 0));
            var harm = FindHarm(place, way * dodgeRollSkill!.rollDirection);
            if (harm < least)
                (best, least) = (way, harm);
        }
        return best;
    }

    // An archer also keeps away from whom he is only about to shoot, a blade from whoever is near enough to strike.
    private BaseCharacterEntity? FindWhomToLeave(Vector3 place) =>
        FindStriker(place) ?? (Marked is { } marked && (IsRangeWeapon() || IsFoughtBy(marked) && IsWithin(marked, DazedAtHand)) ? marked : FindHunter(DazedAtHand));

    // A mark is worse than a wall, and a wall worse than another foe.
    private int FindHarm(Vector3 place, Vector3 way)
    {
        var harm = (FindStriker(place + way) is null && !IsBurning(place + way) ? 0 : 4) + (Navigation.LeadsStraight(place, place + way, Shortened) ? 0 : 2);
        foreach (var enemy in EnemyEntityDetector.characters)
        {
            if (enemy.Exists() && IsFoughtBy(enemy) && IsBeside(WayTo(enemy), way))
                return harm + 1;
        }
        return harm;
    }

    private bool IsBurning(Vector3 place) =>
        Array.Exists(Scenes.FindAll<AreaDamageEntity>(), fire => !fire.IsOf(PlayingCharacterEntity!) && fire.TryGet<Collider>(out var flames) && Vector3.Distance(flames.ClosestPoint(place), place) < Beside);

    private static bool IsBeside(Vector3 enemy, Vector3 way)
    {
        var share = Math.Clamp(Vector3.Dot(enemy, way) / way.LengthSquared(), 0, 1);
        return share > 0 && (enemy - way * share).Length() < Abreast;
    }
}
