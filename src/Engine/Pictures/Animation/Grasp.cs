using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// A hand that is where its keys say, in the model's space, or that stays on what the other hand holds. The arm bends
/// to reach it.
/// </summary>
public sealed class Grasp
{
    /// <summary>The bone in the fist; the three above it are hand, forearm and arm.</summary>
    public string hand = "";

    /// <summary>The bone that holds the thing; none if the keys of <see cref="hand"/> say where it is and how the thing is turned.</summary>
    public string on = "";

    /// <summary>Metres from there along the thing. Keys that move <see cref="hand"/> move it from there.</summary>
    public float along;

    /// <summary>Where the elbow points, for the right arm.</summary>
    public Vector3 elbow = new(0.5f, -1, -0.4f);

    internal void MarkMoving(Skeleton skeleton, bool[] isMoving)
    {
        for (var (bone, i) = (skeleton.Find(hand), 0); bone >= 0 && i < 4; i++)
        {
            isMoving[bone] = true;
            bone = skeleton.Parents[bone];
        }
    }

    internal void Place(Skeleton skeleton, Span<BonePose> pose)
    {
        var fist = skeleton.Find(hand);
        if (fist < 0)
            return;
        var wrist = skeleton.Parents[fist];
        var forearm = skeleton.Parents[wrist];
        var arm = skeleton.Parents[forearm];
        var above = skeleton.Parents[arm];
        var holder = on.Length == 0 ? -1 : skeleton.Find(on);
        var (thing, target) = (pose[fist].Turn, pose[fist].Move);
        pose[fist] = BonePose.Rest;
        var (places, turns) = Limb.Stand(skeleton, pose);
        if (holder >= 0)
        {
            thing = turns[holder];
            target = places[holder] + Vector3.Transform(target + new Vector3(0, 0, along), thing);
        }
        var rest = skeleton.Rest;
        var side = MathF.Sign(rest[arm].X);
        var pole = Vector3.Transform(elbow with { X = elbow.X * side }, turns[above]);
        var shaft = Vector3.Transform(Vector3.UnitZ, thing);
        var wristTurn = thing;
        var (upper, lower) = (Quaternion.Identity, Quaternion.Identity);
        // The wrist bends as little as the thing allows, which moves it, which bends the arm.
        for (var i = 0; i < 16; i++)
        {
            var way = target - Vector3.Transform(skeleton.Offsets[fist], wristTurn) - places[arm];
            (upper, lower) = Limb.Reach(rest[forearm] - rest[arm], rest[wrist] - rest[forearm], -Vector3.UnitZ, way, pole);
            var easiest = Angles.LookRotation(shaft, Vector3.Transform(rest[forearm] - rest[wrist], lower));
            wristTurn = i == 0 ? easiest : Quaternion.Slerp(wristTurn, easiest, 0.4f);
        }
        pose[arm].Turn = Quaternion.Conjugate(turns[above]) * upper;
        pose[forearm].Turn = Quaternion.Conjugate(upper) * lower;
        pose[wrist].Turn = Quaternion.Conjugate(lower) * wristTurn;
        pose[fist].Turn = holder >= 0 ? Quaternion.Identity : Quaternion.Conjugate(wristTurn) * thing;
    }
}
