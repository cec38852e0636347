using Engine.Space;

namespace Torvane;

/// <summary>
/// Whoever is led somewhere keeps away from whoever is there already, so that no arm touches him, and nobody goes on standing in somebody.
/// </summary>
public partial class PlayerCharacterController
{
    private const float BodyWidth = 1;
    private const float ArmsLength = 1.5f;
    private const float SideBySide = 1.2f; // with what they carry
    private const int Sides = 8;
    private const float Company = 5;
    private const float HalfStep = 0.3f;
    private const double LongestStepAside = 1;
    private const double TimeToSetOut = 0.2;
    private const double BetweenSteps = 4; // or two who arrive together would dance

    // Whoever comes along is seen to arrive a moment after he has.
    private const double TimeToArrive = 1;

    // Of two who stand in each other one goes first, and mostly alone.
    private const double TimeToFindRoom = 0.5;
    private const double TimeForOther = 1.2;

    protected Vector3? _ledTo;
    protected Vector3? _host; // whoever he is led to, on the way and there
    private readonly Route _wayAside = new();
    private double _standsInOtherSince;
    private double _wasOnWayAt = double.NegativeInfinity;
    private double _steppedAsideAt = double.NegativeInfinity;
    private double _leavesRoomUntil;
    private (Vector3 Own, Vector3 Others) _leftFrom = (Nowhere, Nowhere);

    /// <summary>At once, unless he stands in somebody.</summary>
    protected void TalkTo(NpcEntity person)
    {
        if (FindSomebodyAt(EntityTransform.Position) is null)
        {
            person.OnActivate();
            return;
        }
        SelectedEntity = person;
        SetTarget(person, TargetActionType.ClickActivate, false);
        _isFollowingTarget = true;
    }

    /// <summary>Before the end of his way. Others may have come the same one, and a step aside that he had begun has ended with it.</summary>
    protected void ArriveHere() => (_ledTo, _steppedAsideAt) = (EntityTransform.Position, double.NegativeInfinity);

    private void ArriveApart()
    {
        if (_ledTo is not { } place)
        {
            _host = null;
            return;
        }
        LeaveRoom();
        if (MapPlane.Along(EntityTransform.Position - place).Length() <= (_host is null ? 2 : 4) * BodyWidth)
            ArriveApart(place);
    }

    // Two who arrive together would both step aside, and to the same place: one of them stays.
    private void LeaveRoom()
    {
        if (PlayersNearby() is not { } players)
            return;
        foreach (var player in players)
        {
            if (player.ObjectId > PlayingCharacterEntity!.ObjectId && IsComing(player)
                && Vector3.Distance(player.EntityTransform.Position, EntityTransform.Position) < Company)
                _leavesRoomUntil = Time.Now + TimeToArrive;
        }
    }

    private void ArriveApart(Vector3 place)
    {
        var isOnWay = (PlayingCharacterEntity!.MovementState & MovementState.Forward) != 0;
        if (isOnWay)
            _wasOnWayAt = Time.Now;
        else if (Time.Now - _wasOnWayAt > TimeToArrive)
            _ledTo = null;
        if (!isOnWay && _host is { } host)
            TurnCharacterToPosition(host);
        StepAside(isOnWay ? place : EntityTransform.Position, place, ArmsLength);
    }

    private void StandApart(BasePlayerCharacterEntity character)
    {
        if ((character.MovementState & MovementState.Forward) != 0 || IsOnTheWay || Errand.IsOnTheWay || character.IsPlayingActionAnimation()
            || character.IsDead() || character.PassengingVehicleEntity.Exists() || IsHunted())
        {
            _standsInOtherSince = Time.Now;
            return;
        }
        var room = character.NpcAction.Greeted is null ? SideBySide : BodyWidth; // those who talk to one person stand closer
        if (FindSomebodyAt(EntityTransform.Position, room) is not { } other)
        {
            _standsInOtherSince = Time.Now;
            return;
        }
        var place = EntityTransform.Position;
        // If both are still there he got nowhere, and would run against the same thing for ever.
        var wasVain = Vector3.Distance(place, _leftFrom.Own) <= Nearby && Vector3.Distance(other.Place, _leftFrom.Others) <= HalfStep;
        var patience = Time.Now - _standsInOtherSince - TimeToFindRoom;
        if (patience < 0 || wasVain || character.ObjectId < other.PlayerId && patience < TimeForOther)
            return;
        _standsInOtherSince = Time.Now;
        if (StepAside(place, character.NpcAction.Greeted?.EntityTransform.Position ?? place, room))
            _leftFrom = (place, other.Place);
    }

    /// <summary>From where he would stand, but not away from what he came for.</summary>
    /// <returns>Whether he is still on his way.</returns>
    private bool StepAside(Vector3 end, Vector3 goal, float room = BodyWidth)
    {
        var character = PlayingCharacterEntity!;
        var since = Time.Now - _steppedAsideAt;
        if (since < BetweenSteps)
            return since < TimeToSetOut || since < LongestStepAside && (character.MovementState & MovementState.Forward) != 0;
        // Those who talk to one person stand closer.
        if (FindSomebodyAt(end, _host is null ? room : BodyWidth) is not { } other || other.PlayerId != 0 && Time.Now < _leavesRoomUntil)
            return false;
        // Whoever still walks comes right here, and room beside where he is now would be in his way.
        if (other.IsWalking)
            other = other with { Place = end };
        var place = _host is { } host
            ? FindRoomToTalk(host, other) ?? FindRoomBeside(other, BodyWidth, host, MapPlane.Along(end - host).Length())
            : null;
        if ((place ?? FindRoomBeside(other, room, goal, Math.Max(MapPlane.Along(end - goal).Length(), room))) is not { } free)
            return false;
        _steppedAsideAt = Time.Now;
        character.PointClickMovement(free);
        return true;
    }

    private Vector3? FindRoomToTalk(Vector3 host, Somebody other, bool isCrowded = false)
    {
        var (own, nearest) = (FindOwnSide(other), (Vector3?)null);
        foreach (var place in PlaceToTalk.FindAll(host, facing: 0, isCrowded))
        {
            if (IsNearer(place, nearest, own) && FindSomebodyAt(place) is null && IsFewStepsAway(place))
                nearest = place;
        }
        return nearest is null && !isCrowded ? FindRoomToTalk(host, other, isCrowded: true) : nearest;
    }

    // Two who arrive together would step aside to one place.
    private Vector3 FindOwnSide(Somebody other) =>
        EntityTransform.Position + EntityTransform.Right * (PlayingCharacterEntity!.ObjectId < other.PlayerId ? BodyWidth : -BodyWidth);

    private static bool IsNearer(Vector3 place, Vector3? than, Vector3 own) =>
        than is not { } best || Vector3.DistanceSquared(place, own) < Vector3.DistanceSquared(best, own);

    private Vector3? FindRoomBeside(Somebody other, float room, Vector3 goal, float farthest)
    {
        var (own, nearest) = (FindOwnSide(other), (Vector3?)null);
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / Sides);
            if (Navigation.NearestPoint(other.Place + MapPlane.Across(sin, cos) * room, BodyWidth / 2, out var place)
                && MapPlane.Along(place - goal).Length() < farthest + 0.1f
                && (_host is not { } host || PlaceToTalk.IsInEarshot(place, host))
                && IsNearer(place, nearest, own)
                && FindSomebodyAt(place) is null
                && !PlaceToTalk.IsIn(place)
                && IsFewStepsAway(place))
                nearest = place;
        }
        return nearest;
    }

    // What lies behind a wall or below a ledge doesn't.
    private bool IsFewStepsAway(Vector3 place) =>
        Navigation.FindRoute(EntityTransform.Position, place, _wayAside)
        && _wayAside.Status == RouteStatus.Complete
        && _wayAside.Length < Vector3.Distance(EntityTransform.Position, place) + BodyWidth;

    /// <param name="room">Between players.</param>
    private Somebody? FindSomebodyAt(Vector3 place, float room = BodyWidth)
    {
        foreach (var person in ActivatableEntityDetector.npcs)
        {
            if (person.Exists() && IsAt(person, place))
                return new(person.EntityTransform.Position);
        }
        if (DailyLife.FindResting(place, BodyWidth * 0.8f) is { } neighbour)
            return new(neighbour);
        if (PlayersNearby() is not { } players)
            return null;
        foreach (var player in players)
        {
            if (player != PlayingCharacterEntity && !player.IsDead() && IsAt(player, place, room))
                return new(player.EntityTransform.Position, player.ObjectId, IsComing(player));
        }
        return null;
    }

    // Of whom nothing is heard any more the last word may be that he walks, though he stands there for good.
    private static bool IsComing(BasePlayerCharacterEntity player) => (player.MovementState & MovementState.Forward) != 0 && player.CurrentMoveSpeed > 0;

    private static bool IsAt(BaseGameEntity somebody, Vector3 place, float room = BodyWidth) =>
        MapPlane.Along(somebody.EntityTransform.Position - place).Length() < room * 0.8f;

    /// <param name="PlayerId">Of somebody else's character; he may step aside himself.</param>
    private readonly record struct Somebody(Vector3 Place, uint PlayerId = 0, bool IsWalking = false);
}
