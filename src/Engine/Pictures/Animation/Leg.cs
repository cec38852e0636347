/*
 * Makes legs walk by calculation instead of by keys. Find looks up the foot of each footfall with
 * the two bones above it and marks them as moving. Place works out where the whole pose stands,
 * then for each leg asks Step for the ankle, lets Limb.Reach bend the two bones towards it, and
 * writes the turns back relative to their parents. The keys of the foot are added on top, so the
 * pose must hold them before.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Two bones and a foot: finds how they must turn so that the foot is where the gait wants it.</summary>
internal readonly record struct Leg(int Thigh, int Shin, int Foot, float Share)
{
    public static Leg[] Find(Gait gait, Skeleton skeleton, string clip, bool[] isMoving)
    {
        var legs = new List<Leg>();
        foreach (var footfall in gait.feet)
        {
            var foot = skeleton.Find(footfall.Bone);
            if (foot < 0)
                continue; // a bird walks by a beast's gait
            var shin = skeleton.Parents[foot];
            var thigh = shin < 0 ? -1 : skeleton.Parents[shin];
            if (thigh < 0)
            {
                Log.Warning($"{clip}: {footfall.Bone} is no foot with two bones above it");
                continue;
            }
            isMoving[thigh] = isMoving[shin] = isMoving[foot] = true;
            legs.Add(new Leg(thigh, shin, foot, footfall.Share));
        }
        return [.. legs];
    }

    public static void Place(Leg[] legs, AnimationClip clip, Skeleton skeleton, Span<BonePose> pose, float share)
    {
        // Taken once, before a leg is written. A leg needs from it only the place of its hip and
        // the turn of the bone above.
        var (places, turns) = Limb.Stand(skeleton, pose);
        foreach (var leg in legs)
            leg.Place(clip, skeleton, pose, places, turns, share);
    }

    private void Place(
        AnimationClip clip,
        Skeleton skeleton,
        Span<BonePose> pose,
        Vector3[] places,
        Quaternion[] turns,
        float share
    )
    {
        var rest = skeleton.Rest;
        var gait = clip.Gait!;
        var hip = places[Thigh];
        var step = Step(clip, gait, rest[Foot], share);
        // The foot's own move is an offset in the model's space here. It is cleared at the end, or
        // it would shift the foot once more from the shin.
        var target = step.Ankle + pose[Foot].Move;
        // At rest the knee shows which way it bends.
        var restPole = Limb.Across(rest[Shin] - rest[Thigh], rest[Foot] - rest[Thigh]);
        // A leg that rests almost straight doesn't show a direction, and normalizing a zero vector
        // would give NaN.
        if (restPole.Length() < 0.004f)
            restPole = Vector3.UnitZ;
        restPole = Vector3.Normalize(restPole);
        var above = skeleton.Parents[Thigh];
        // The knee turns with the body: the pole follows the bone above the thigh.
        var pole = Vector3.Transform(restPole, above < 0 ? Quaternion.Identity : turns[above]);
        var (thighTurn, shinTurn) = Limb.Reach(rest[Shin] - rest[Thigh], rest[Foot] - rest[Shin], restPole, target - hip, pole);
        var footTurn = Angles.FromEuler(new Vector3(step.Pitch, 0, 0)) * pose[Foot].Turn;
        // Reach answers in the model's space while a pose is relative to the parent, so the
        // parent's turn is taken off each.
        pose[Thigh].Turn = (above < 0 ? Quaternion.Identity : Quaternion.Conjugate(turns[above])) * thighTurn;
        pose[Shin].Turn = Quaternion.Conjugate(thighTurn) * shinTurn;
        // Step and keys give the foot's turn in the model's space, so taking off the shin's turn
        // keeps the sole from tilting as the knee bends.
        pose[Foot].Turn = Quaternion.Conjugate(shinTurn) * footTurn;
        pose[Foot].Move = default;
    }

    /// <summary>Where the joint of the foot is and how far its toes point down.</summary>
    private (Vector3 Ankle, float Pitch) Step(AnimationClip clip, Gait gait, Vector3 rest, float share)
    {
        var ankle = rest with { X = rest.X * (1 - gait.narrow) };
        // How far the body gets while the foot stands: speed 1.5, length 1 and ground 0.6 give
        // 0.9. Without a stride the foot just rests, which also keeps a ground of 0 out of the
        // divisions below.
        var stride = clip.Speed * clip.Length * gait.ground;
        if (stride <= 0)
            return (ankle, 0);
        var (sin, cos) = MathF.SinCos(clip.heading * MathF.PI / 180);
        // Each foot runs its own cycle from 0 up to 1: share 0.1 with a footfall at 0.75 gives
        // -0.65, wrapped to 0.35.
        var phase = share - Share;
        phase -= MathF.Floor(phase);
        float along, height, pitch;
        if (phase < gait.ground)
        {
            var stand = phase / gait.ground;
            // From half a stride ahead to half a stride behind at even speed, so the foot doesn't
            // slide on the ground.
            along = 0.5f - stand;
            height = 0;
            pitch = gait.roll * Numbers.Smooth((stand - 0.6f) / 0.4f) - gait.roll * 0.5f * (1 - Numbers.Smooth(stand / 0.18f));
        }
        else
        {
            var swing = (phase - gait.ground) / (1 - gait.ground);
            // Leaves and meets the ground with the ground's own speed.
            var pace = (1 - gait.ground) / gait.ground;
            var (s2, s3) = (swing * swing, swing * swing * swing);
            // Goes from -0.5 back to 0.5. The pace terms vanish at both ends and only set the
            // slope there.
            along = -0.5f + (3 * s2 - 2 * s3) - pace * (s3 - 2 * s2 + swing) - pace * (s3 - s2);
            // Highest at about 0.42 of the swing, before its middle, and 0 at both ends.
            height = gait.lift * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(swing, 0.8f)), 1.2f);
            pitch = swing < 0.5f ? gait.roll * (1 + 0.4f * MathF.Sin(swing * MathF.Tau)) * (1 - Numbers.Smooth(swing / 0.5f)) : 0;
            pitch -= gait.roll * 0.5f * Numbers.Smooth((swing - 0.5f) / 0.5f);
        }
        // Walking sideways doesn't roll the foot, and walking backwards rolls it the other way.
        pitch *= cos;
        // The foot rolls over its ball or its heel, which stays on the ground.
        var pivot = new Vector3(ankle.X, 0, ankle.Z + (pitch > 0 ? gait.toe : -gait.heel));
        ankle = pivot + Vector3.Transform(ankle - pivot, Angles.FromEuler(new Vector3(pitch, 0, 0)));
        return (ankle + new Vector3(sin * along * stride, height, cos * along * stride), pitch);
    }
}
