using Engine.Space;

namespace Torvane;

/// <summary>Whoever fights by himself doesn't wait in the mark of a heavy blow: he walks out of it, or rolls where that would be too slow.</summary>
public partial class BrevantCharacterController
{
    private const int Ways = 16;
    private const float BetweenTries = 0.5f;
    private const float FarthestWayOut = 6;
    private const float LongestWalk = 2; // until most blows land

    private Vector3? _wayOut;

    private bool IsEvading(BasePlayerCharacterEntity character)
    {
        if (_isRollWanted || character.IsRolling)
            return true;
        var place = character.EntityTransform.Position;
        if (FindStriker(place) is null)
        {
            if (_wayOut is not null)
                Stop();
            _wayOut = null;
            return false;
        }
        if (_wayOut is not { } known || FindStriker(known) is not null)
            _wayOut = FindWayOut(place);
        if (_wayOut is not { } goal)
            return false;
        ClearQueueUsingSkill();
        _isFollowingTarget = false;
        var isSlow = character.IsPlayingActionAnimation() || Vector3.Distance(place, goal) > LongestWalk;
        if (isSlow && CanDodgeRoll() && HasBreathFor(dodgeRollSkill!, character))
            AskForRoll(MapPlane.Along(goal - place).Normalized());
        else if ((character.MovementState & MovementState.Forward) == 0)
            character.PointClickMovement(goal);
        return true;
    }

    private Vector3? FindWayOut(Vector3 place)
    {
        for (var away = BetweenTries; away <= FarthestWayOut; away += BetweenTries)
        {
            for (var i = 0; i < Ways; i++)
            {
                var (sine, cosine) = MathF.SinCos(i * MathF.Tau / Ways);
                var way = new Vector3(sine, 0, cosine);
                // He stops a little before or behind his goal.
                if (FindStriker(place + way * away) is null && Navigation.NearestPoint(place + way * (away + BetweenTries), BetweenTries, out var free) && FindStriker(free) is null)
                    return free;
            }
        }
        return null;
    }
}
