using Engine.Space;

namespace Torvane;

/// <summary>Friends who strike one foe stand around him, each in a place of his own.</summary>
public partial class PlayerCharacterController
{
    private const int PlacesAround = 6;

    private bool _isMakingRoom;
    private double _isInFriendSince;

    /// <summary>From where he comes, or from beside it, if somebody stands already where he would strike.</summary>
    private Vector3 FindFreeSide(Vector3 source, Vector3 foe, float reach)
    {
        var place = FindApproach(source, foe, reach);
        if (FindSomebodyAt(place) is not { } other || FindRoomAround(foe, other.Place, MapPlane.Along(place - foe).Length(), other.PlayerId) is not { } free)
            return source;
        var side = foe + MapPlane.Along(free - foe).Normalized() * MapPlane.Along(source - foe).Length();
        return side with { Y = source.Y };
    }

    // Two who came at once would both step aside: of them the later one to join does, and the other only if that doesn't help.
    private bool MakesRoomBeside(BaseGameEntity foe)
    {
        var character = PlayingCharacterEntity!;
        var since = Time.Now - _steppedAsideAt;
        if (_isMakingRoom && (since < TimeToSetOut || since < LongestStepAside && (character.MovementState & MovementState.Forward) != 0))
            return true;
        _isMakingRoom = false;
        if (FindSomebodyAt(EntityTransform.Position) is not { } other)
        {
            _isInFriendSince = Time.Now;
            return false;
        }
        var patience = Time.Now - _isInFriendSince - TimeToFindRoom;
        if (patience < 0 || character.ObjectId < other.PlayerId && patience < TimeForOther || !character.CanStepAway || !character.CanMove() || since < BetweenSteps)
            return false;
        var (own, at) = (EntityTransform.Position, foe.EntityTransform.Position);
        if (FindRoomAround(at, other.Place, MapPlane.Along(own - at).Length(), other.PlayerId) is not { } free || !IsFewStepsAway(free))
            return false;
        (_isMakingRoom, _steppedAsideAt, _isInFriendSince) = (true, Time.Now, Time.Now);
        character.PointClickMovement(free);
        return true;
    }

    // On the side on which he is already; who stands right in the other goes to his own.
    private Vector3? FindRoomAround(Vector3 foe, Vector3 other, float distance, uint otherId)
    {
        var way = MapPlane.Along(other - foe);
        if (distance < BodyWidth / 2 || way.Length() < BodyWidth / 2)
            return null;
        var turn = float.RadiansToDegrees(2 * MathF.Asin(Math.Min(1, BodyWidth / (2 * distance))));
        var aside = Vector3.Cross(way, MapPlane.Along(EntityTransform.Position - foe)).Y;
        var side = MathF.Abs(aside) > Nearby * way.Length() ? MathF.Sign(aside) : PlayingCharacterEntity!.ObjectId < otherId ? 1 : -1;
        for (var i = 0; i < PlacesAround; i++)
        {
            var angle = turn * (i / 2 + 1) * (i % 2 == 0 ? side : -side);
            var place = foe + Vector3.Transform(way.Normalized() * distance, Angles.FromEuler(0, angle, 0));
            if (Navigation.NearestPoint(place, BodyWidth / 2, out var free) && FindSomebodyAt(free) is null && FindStriker(free) is null)
                return free;
        }
        return null;
    }
}
