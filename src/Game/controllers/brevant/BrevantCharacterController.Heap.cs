namespace Torvane;

/// <summary>One press or click is for all that a beast has left, also for what lies a step beyond the first of it.</summary>
public partial class BrevantCharacterController
{
    private const double LongestAnswer = 1; // of the server; a full bag takes nothing

    private ItemDropEntity? _taken;
    private Vector3 _takenAt;
    private double _takesRestUntil;

    private void NoteTaken(IPickupActivatableEntity thing)
    {
        if (thing is ItemDropEntity drop && drop.Looters.Contains(PlayingCharacterEntity!.Id))
            (_taken, _takenAt, _takesRestUntil) = (drop, drop.EntityTransform.Position, Time.Now + LongestAnswer);
    }

    private void TakeRest()
    {
        if (_taken is null || _taken.Exists() && Time.Now < _takesRestUntil)
            return;
        // He may have come here for what is gone by now.
        var isOver = _taken.Exists() || _isFollowingTarget && TargetEntity.Exists() || IsSentElsewhere() || IsHunted();
        _taken = null;
        if (!isOver && FindRest() is { } next)
            Fetch(next);
    }

    private ItemDropEntity? FindRest()
    {
        foreach (var drop in _lights!.itemDrops)
        {
            if (drop.Exists()
                && Vector3.Distance(drop.EntityTransform.Position, _takenAt) <= WidthOfHeap
                && drop.CanPickupActivate()
                && drop.Looters.Contains(PlayingCharacterEntity!.Id)
                && !PlayingCharacterEntity.HasThrownAway(drop.ItemDropData.dataId))
                return drop;
        }
        return null;
    }
}
