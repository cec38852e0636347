using Brevant;
using Engine.Space;

namespace Torvane;

/// <summary>Sends the player to a place on the map, so that he stops where he can begin what he goes there for.</summary>
internal static class Errand
{
    private const float HighestGround = 200;
    private const float Ledge = 0.8f;
    private const float LongestWayAside = 30;
    private const float HalfApart = 0.7f;
    private const float BeforeThing = 1.5f;
    private const float ArmsLength = 1.5f;
    private const float BeforePortal = 4;
    private const int MostTries = 8;
    private const float Company = 30;
    private const int MostStrangers = 6; // in a crowd nobody is led far aside

    private static PlayerCharacterController? Controller => BasePlayerCharacterController.Singleton as PlayerCharacterController;

    public static bool IsOnTheWay => GameInstance.PlayingCharacterEntity is { ActiveMovement: CharacterControllerEntityMovement { Functions.HasNavPaths: true } };

    /// <summary>Of the last way.</summary>
    public static Vector3 EndOfWay =>
        GameInstance.PlayingCharacterEntity is { ActiveMovement: CharacterControllerEntityMovement movement } ? movement.Functions.EndOfWay : default;

    /// <summary>Where he was sent last, if he is still going there.</summary>
    public static Vector3? Goal => (Controller as BrevantCharacterController)?.SentTo;

    public static void Stop() => (Controller as BrevantCharacterController)?.EndWay();

    /// <summary>Also if it is somewhere else meanwhile.</summary>
    public static void Go(IGoal goal)
    {
        if (goal.Place is not { } place)
            return;
        GoNear(place, goal.IsWanted);
        (Controller as BrevantCharacterController)?.Follow(goal, place);
    }

    /// <param name="isWanted">For whom he goes there; without it he only wants to be there, or to talk to who stands there.</param>
    public static void GoNear(Vector3 target, Predicate<BaseGameEntity>? isWanted = null)
    {
        // Nobody is taken to another land unasked.
        var portal = WarpPortalEntity.FindAt(target);
        var beside = portal is null ? target : target + portal.Transform.Forward * BeforePortal;
        var (place, foot) = (FindRoom(beside, portal?.Transform.Forward), FindGround(beside));
        // Beside a pier there is only water, and whoever goes to somebody stops before him.
        Go(foot.Y - place.Y > Ledge || isWanted is null && FindSomebodyAt(target) is not null ? foot : place, target, isWanted);
    }

    /// <summary>Whatever is there.</summary>
    public static void GoBeside(Vector3 target) => Controller?.MoveTo(target + (FindOwnSide(target) ?? StepAside() / 2), drawPath: true);

    /// <summary>At it, but not where a friend is led who goes there, too.</summary>
    public static Vector3 FindOwnSpot(Vector3 target)
    {
        var foot = FindGround(target);
        return FindOwnSide(target) is { } side && FindRoomTowards(target, side) is var place && MathF.Abs(foot.Y - place.Y) <= Ledge ? place : foot;
    }

    /// <summary>To what a sign stands above.</summary>
    public static void GoTo(Transform thing)
    {
        if (NavigatorPopup.FindGoal(thing) is { } goal)
        {
            Go(goal);
            return;
        }
        // Signs float above their places, and some places lie in water.
        Navigation.NearestPoint(thing.Position, LongestWayAside, out var place);
        var found = thing.GameObject.Get<BaseGameEntity>();
        Go(place, thing.Position, found is ItemDropEntity or HarvestableEntity or BaseMonsterCharacterEntity ? other => other == found : null);
    }

    private static void Go(Vector3 place, Vector3 target, Predicate<BaseGameEntity>? isWanted)
    {
        var somebody = isWanted is null ? FindSomebodyAt(target) : null;
        var front = somebody is { } person ? FindFront(person) : null;
        Controller?.MoveTo(front ?? place, drawPath: true);
        if (Controller is not BrevantCharacterController walker)
            return;
        walker.SendFor(front ?? target);
        if (isWanted is not null)
            walker.StopBefore(isWanted);
        else if (somebody is not null)
            walker.StopBefore(target, front);
    }

    // People turn round if there is no room before them. A box doesn't, and nobody posts a letter in its back.
    private static Vector3? FindFront(in Npc somebody) =>
        somebody.entityPrefab is { isThing: true }
            ? FindGround(somebody.position + Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(somebody.rotation)) * BeforeThing)
            : PlaceToTalk.Find(somebody, before: PlaceAmongOthers.Own);

    private static Npc? FindSomebodyAt(Vector3 target, float within = Ledge)
    {
        foreach (var person in GameInstance.MapNpcs.GetValueOrDefault(BaseGameNetworkManager.CurrentMapInfo?.Id ?? "") ?? [])
        {
            if (MapPlane.Along(person.position - target).Length() < within)
                return person;
        }
        return null;
    }

    // Whoever comes to a fire stands neither in it nor in its cook.
    private static Vector3 FindRoom(Vector3 target, Vector3? view)
    {
        if (FindOwnSide(target, view) is { } side)
            return FindRoomTowards(target, side);
        var place = FindGround(target + StepAside());
        for (var i = 0; i < MostTries && IsTaken(place); i++)
            place = FindGround(target + StepAside());
        return place;
    }

    // Each goes out on his own side, so that no two meet there.
    private static Vector3 FindRoomTowards(Vector3 target, Vector3 side)
    {
        var place = FindGround(target + side);
        for (var i = 1; i < MostTries && IsTaken(place); i++)
            place = FindGround(target + side + side.Normalized() * (i * HalfApart));
        return place;
    }

    private static bool IsTaken(Vector3 place) => FindSomebodyAt(place, ArmsLength) is not null || PlaceToTalk.IsIn(place);

    // Not all stand on one spot.
    private static Vector3 StepAside() => MapPlane.Across(SharedRandom.Range(-1f, 2), SharedRandom.Range(-1f, 2));

    /// <summary>In a ring around where the party is led.</summary>
    /// <param name="view">Along which he looks there, either way; without it, along his way.</param>
    private static Vector3? FindOwnSide(Vector3 target, Vector3? view = null)
    {
        if (PlaceAmongOthers is not (var own, > 1 and var count))
            return null;
        var turn = MathF.Tau * own / count;
        // Of two, one behind the other would look as if he stood in him. Only quarter turns keep them apart if they come from different sides.
        var along = view ?? target - GameInstance.PlayingCharacterEntity!.EntityTransform.Position;
        if (count == 2 && MathF.Abs(along.Z) > MathF.Abs(along.X))
            turn += MathF.PI / 2;
        var (sin, cos) = MathF.SinCos(turn);
        return MapPlane.Across(sin, cos) * (HalfApart / MathF.Sin(MathF.PI / count));
    }

    // Every device knows who stands where. Strangers who set out from one place may be led to another one, too.
    private static (int Own, int Count) PlaceAmongOthers
    {
        get
        {
            if (GameInstance.JoinedParty is not { } party || GameInstance.PlayingCharacter is not { } player)
                return PlaceAmongStrangers;
            var place = 0;
            foreach (var (id, _) in party.members)
                place += string.CompareOrdinal(id, player.Id) < 0 ? 1 : 0;
            return (place, party.CountMember());
        }
    }

    private static (int Own, int Count) PlaceAmongStrangers
    {
        get
        {
            if (GameInstance.PlayingCharacterEntity is not { } player)
                return (0, 1);
            var (own, count) = (0, 1);
            foreach (var other in Scenes.FindAll<BasePlayerCharacterEntity>())
            {
                if (other == player || Vector3.Distance(other.EntityTransform.Position, player.EntityTransform.Position) > Company)
                    continue;
                own += other.ObjectId < player.ObjectId ? 1 : 0;
                count++;
            }
            return (own % MostStrangers, Math.Min(count, MostStrangers));
        }
    }

    public static Vector3 FindGround(Vector3 place) =>
        PhysicUtils.FindGroundedPosition(place, 16, HighestGround * 2, GameInstance.Singleton.GetGameEntityGroundDetectionLayerMask());
}
