using Engine.Space;

namespace Torvane;

/// <summary>Sends the player to a place on the map, so that he stops where he can begin what he goes there for.</summary>
internal static class Errand
{
    private const float HighestGround = 200;
    private const float Ledge = 0.8f;
    private const float LongestWayAside = 30;
    private const float Reach = 100; // in which beasts are looked for, wherever they live

    private static readonly Route way = new();

    private static PlayerCharacterController? Controller => BasePlayerCharacterController.Singleton as PlayerCharacterController;

    /// <param name="isWanted">For whom he goes there; without it he only wants to be there, or to talk to who stands there.</param>
    public static void GoNear(Vector3 target, Predicate<BaseGameEntity>? isWanted = null)
    {
        var (place, foot) = (FindGround(target + StepAside()), FindGround(target));
        // Beside a pier there is only water.
        Go(foot.Y - place.Y > Ledge ? foot : place, target, isWanted);
    }

    /// <summary>Whatever is there.</summary>
    public static void GoBeside(Vector3 target) => Controller?.MoveTo(target + StepAside() / 2, drawPath: true);

    /// <summary>To what a sign stands above.</summary>
    public static void GoTo(Transform thing)
    {
        if (thing.GameObject.Get<BaseMonsterCharacterEntity>() is { } beast)
        {
            GoNear(FindPlaceBefore(beast), other => other == beast);
            return;
        }
        // Signs float above their places, and some places lie in water.
        Navigation.NearestPoint(thing.Position, LongestWayAside, out var place);
        var found = thing.GameObject.Get<BaseGameEntity>();
        Go(place, thing.Position, found is ItemDropEntity or HarvestableEntity ? other => other == found : null);
    }

    /// <summary>To the next of its kind, or else to where it lives.</summary>
    public static void GoHunting(MonsterCharacter kind, Vector3 home)
    {
        var found = FindNext(kind);
        GoNear(found.Exists() ? FindPlaceBefore(found) : home, thing => thing is BaseMonsterCharacterEntity beast && beast.CharacterDatabase == kind);
    }

    private static void Go(Vector3 place, Vector3 target, Predicate<BaseGameEntity>? isWanted)
    {
        Controller?.MoveTo(place, drawPath: true);
        if (Controller is not BrevantCharacterController walker)
            return;
        if (isWanted is not null)
            walker.StopBefore(isWanted);
        else if (GameInstance.MapNpcs.GetValueOrDefault(BaseGameNetworkManager.CurrentMapInfo?.Id ?? "") is { } people
            && people.Exists(person => MapPlane.Along(person.position - target).Length() < Ledge))
            walker.StopBefore(target);
    }

    // Not all stand on one spot.
    private static Vector3 StepAside() => MapPlane.Across(SharedRandom.Range(-1f, 2), SharedRandom.Range(-1f, 2));

    public static Vector3 FindGround(Vector3 place) =>
        PhysicUtils.FindGroundedPosition(place, 16, HighestGround * 2, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask());

    /// <summary>Whoever is sent to beasts that attack wants to see them first. Straight before them may be a pond or a rock.</summary>
    public static Vector3 FindPlaceBefore(BaseCharacterEntity found)
    {
        var (own, place) = (GameInstance.PlayingCharacterEntity!.EntityTransform.Position, found.EntityTransform.Position);
        if (found is not BaseMonsterCharacterEntity { Characteristic: MonsterCharacteristic.Aggressive } beast)
            return place;
        var respectful = beast.CharacterDatabase.VisualRange + BrevantCharacterController.RespectfulDistance;
        // Who is that near already wants to go up to them.
        if (Vector3.Distance(own, place) < respectful || !Navigation.FindRoute(own, place, way))
            return place;
        var at = way.Corners[^1];
        for (var i = way.Corners.Count - 2; i >= 0; i--)
        {
            for (; Vector3.Distance(at, way.Corners[i]) > 1; at += (way.Corners[i] - at).Normalized())
            {
                if (Vector3.Distance(at, place) >= respectful)
                    return at;
            }
        }
        return at;
    }

    // In a crowd a wide search leaves some out. A way that is longer than the search was wide may not be the shortest.
    private static BaseCharacterEntity? FindNext(MonsterCharacter monster)
    {
        if (Controller is not AutomaticCharacterController searcher)
            return null;
        for (var reach = Reach / 8; ; reach *= 2)
        {
            var found = searcher.FindNearestAliveMonster<BaseCharacterEntity>(reach, monster.DataId);
            if (reach >= Reach
                || found.Exists()
                    && Navigation.FindRoute(searcher.EntityTransform.Position, found.EntityTransform.Position, way)
                    && way.Length <= reach)
                return found;
        }
    }
}
