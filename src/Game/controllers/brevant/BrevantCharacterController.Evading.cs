using Engine.Space;

namespace Torvane;

/// <summary>
/// Whoever fights by himself walks out of the mark of a heavy blow. He sees it late and never rolls, so that many a blow still meets him:
/// who plays himself shall do better.
/// </summary>
public partial class BrevantCharacterController
{
    private const int Ways = 16;
    private const float BetweenTries = 0.5f;
    private const float FarthestWayOut = 6;
    private const double NoticesAfter = 0.65; // seconds: most of what a blow takes to come

    private Vector3? _wayOut;
    private double _inMarkSince = double.PositiveInfinity;

    private bool IsEvading(BasePlayerCharacterEntity character)
    {
        var place = character.EntityTransform.Position;
        if (FindStriker(place) is null)
        {
            if (_wayOut is not null)
                Stop();
            (_wayOut, _inMarkSince) = (null, double.PositiveInfinity);
            return false;
        }
        _inMarkSince = Math.Min(_inMarkSince, Time.Now);
        if (Time.Now - _inMarkSince < NoticesAfter)
            return false;
        if (_wayOut is not { } known || FindStriker(known) is not null)
            _wayOut = FindWayOut(place);
        if (_wayOut is not { } goal)
            return false;
        ClearQueueUsingSkill();
        _isFollowingTarget = false;
        if ((character.MovementState & MovementState.Forward) == 0)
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
