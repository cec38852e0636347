using System.Numerics;

namespace Engine.Pictures;

/// <summary>Two bones that bend to reach a place: a leg the ground, an arm what it holds.</summary>
internal static class Limb
{
    /// <summary>Where the bones of a pose are and how they are turned, in the model's space.</summary>
    public static (Vector3[] Places, Quaternion[] Turns) Stand(Skeleton skeleton, ReadOnlySpan<BonePose> pose)
    {
        var places = new Vector3[skeleton.Count];
        var turns = new Quaternion[skeleton.Count];
        for (var i = 0; i < places.Length; i++)
        {
            var parent = skeleton.Parents[i];
            var offset = skeleton.Offsets[i] + pose[i].Move;
            places[i] = parent < 0 ? offset : places[parent] + Vector3.Transform(offset, turns[parent]);
            turns[i] = parent < 0 ? pose[i].Turn : turns[parent] * pose[i].Turn;
        }
        return (places, turns);
    }

    /// <summary>The turns of both bones in the model's space. <paramref name="pole"/> is where the joint between them points.</summary>
    public static (Quaternion Upper, Quaternion Lower) Reach(Vector3 restUpper, Vector3 restLower, Vector3 restPole, Vector3 way, Vector3 pole)
    {
        var (upper, lower) = (restUpper.Length(), restLower.Length());
        var distance = Math.Clamp(way.Length(), Math.Abs(upper - lower) + 1e-3f, upper + lower - 1e-3f);
        way = Vector3.Normalize(way);
        pole = Across(pole, way);
        pole = Vector3.Normalize(pole.LengthSquared() < 1e-8f ? Across(Vector3.UnitZ, way) : pole);
        var along = (upper * upper - lower * lower + distance * distance) / (2 * distance);
        var aside = MathF.Sqrt(Math.Max(0, upper * upper - along * along));
        var joint = way * along + pole * aside;
        return (Turn(restUpper, restPole, joint, pole), Turn(restLower, restPole, way * distance - joint, pole));
    }

    public static Vector3 Across(Vector3 vector, Vector3 axis)
    {
        var length = axis.LengthSquared();
        return length < 1e-10f ? vector : vector - axis * (Vector3.Dot(vector, axis) / length);
    }

    private static Quaternion Turn(Vector3 from, Vector3 fromPole, Vector3 to, Vector3 toPole) =>
        Quaternion.Normalize(Frame(to, toPole) * Quaternion.Conjugate(Frame(from, fromPole)));

    private static Quaternion Frame(Vector3 axis, Vector3 pole)
    {
        var x = Vector3.Normalize(axis);
        var y = Vector3.Normalize(Across(pole, x));
        var z = Vector3.Cross(x, y);
        return Quaternion.CreateFromRotationMatrix(
            new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)
        );
    }
}
