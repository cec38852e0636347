/*
 * Records timed poses of the box in a queue, oldest first, and blends them to find where it was at
 * an earlier moment. AddTransformHistory fills the queue. Rewind puts the live transform into the
 * blended pose, and Restore has to follow it, or the box stays in the past.
 */
namespace Torvane;

/// <summary>Where the box was during the last second.</summary>
public partial class DamageableHitBox
{
    public readonly record struct TransformHistory(long Time, Vector3 Position, Quaternion Rotation, Bounds Bounds);

    private readonly Queue<TransformHistory> _histories = [];

    public void AddTransformHistory(long time)
    {
        var most = BaseGameNetworkManager.Singleton?.LagCompensationManager?.MaxHistorySize ?? 16;
        // Makes room before adding: with a limit of 16 the seventeenth pose pushes out the first.
        while (_histories.Count >= most)
            _histories.Dequeue();
        _histories.Enqueue(TakeHistory(time));
    }

    /// <summary>Between the two poses around that time; the newest one stands for times before all of them.</summary>
    public TransformHistory GetTransformHistory(long currentTime, long rewindTime)
    {
        // The present pose is the later end when the moment lies after the newest entry.
        var next = TakeHistory(currentTime);
        if (_histories.Count == 0)
            return next;
        var previous = default(TransformHistory);
        foreach (var entry in _histories)
        {
            // On the first pass previous is still the default with time 0, which is no pose to
            // blend from.
            if (previous.Time > 0 && previous.Time <= rewindTime && entry.Time >= rewindTime)
            {
                next = entry;
                break;
            }
            previous = entry;
        }
        var span = next.Time - previous.Time;
        // For poses at 1000 and 1100 and a moment of 1025 the share is 0.25. Equal times would
        // divide by zero, so they take the later pose.
        var share = span == 0 ? 1 : Math.Clamp((float)(rewindTime - previous.Time) / span, 0, 1);
        return new TransformHistory(
            rewindTime,
            Vector3.Lerp(previous.Position, next.Position, share),
            Quaternion.Slerp(previous.Rotation, next.Rotation, share),
            new Bounds(
                Vector3.Lerp(previous.Bounds.Centre, next.Bounds.Centre, share),
                Vector3.Lerp(previous.Bounds.Size, next.Bounds.Size, share)
            )
        );
    }

    /// <summary>Now or during the last second.</summary>
    public bool HasBeenNear(Vector3 point, float distance)
    {
        if (IsNear(Bounds))
            return true;
        foreach (var entry in _histories)
        {
            if (IsNear(entry.Bounds))
                return true;
        }
        return false;

        // Treats the box as a ball around its centre, half its longest side in radius: sides of 1,
        // 2 and 1 with a distance of 0.5 reach 1.5.
        bool IsNear(in Bounds bounds) =>
            Vector3.Distance(point, bounds.Centre) <= Math.Max(bounds.Size.X, Math.Max(bounds.Size.Y, bounds.Size.Z)) / 2 + distance;
    }

    public void Rewind(long currentTime, long rewindTime)
    {
        var past = GetTransformHistory(currentTime, rewindTime);
        Transform.SetPose(past.Position, past.Rotation);
    }

    public void Restore() => Transform.SetLocalPose(_defaultLocalPosition, _defaultLocalRotation, Transform.LocalScale);

    private TransformHistory TakeHistory(long time) => new(time, Transform.Position, Transform.Rotation, Bounds);
}
