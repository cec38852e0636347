/*
 * Looks for skin that comes through clothes when the body moves. FindPoses makes the bones for the
 * rest pose and for moments of each animation. For each pair of a lower and an upper model,
 * FindCovered notes at rest which triangle lies over which point. Compare then moves both with the
 * bones of each pose and measures how far the point has come out. It reports the worst case for
 * each bone, and the test fails with these lines.
 */
using Engine.Pictures;
using Engine.Space;

namespace Presentation;

public sealed class WardrobeTests : EngineTest
{
    private const float Deep = 0.05f; // further in is another limb
    private const float Near = 0.012f; // what lies higher above a piece isn't meant to be below it
    /// <summary>
    /// In metres: what comes out by less than 6 mm is passed over.
    /// </summary>
    private const float Seen = 0.006f;
    /// <summary>
    /// Moments taken from each clip, evenly spread from its start: with 6 they lie at 0/6 to 5/6,
    /// so the end itself isn't read.
    /// </summary>
    private const int Poses = 6;

    /// <summary>
    /// Names of equipment sockets. Each model of the first is compared with each of the second.
    /// </summary>
    private static readonly (string Below, string Above)[] layers = [("Skin", "Body"), ("Skin", "Scarf"), ("Skin", "Hands")];

    /// <summary>
    /// A point of the lower piece with the vertex whose bones carry it, and the three corners of
    /// the triangle that covers it, all as they are at rest.
    /// </summary>
    private readonly record struct Spot(Vector3 At, MeshVertex Point, MeshVertex A, MeshVertex B, MeshVertex C);

    [Fact]
    public void Nothing_comes_through_what_is_worn_above_it_in_any_pose()
    {
        Assets.Open(Path.Combine(FindProject(), "content"));
        // Gathers the models by socket. Equipment without a prefab or model is dropped, and a
        // model that several items share is kept once. One face is added as skin, since it comes
        // from no item.
        var pieces = Assets.LoadAll<BaseItem>("items").OfType<IEquipmentItem>().SelectMany(item => item.EquipmentModels)
            .Where(worn => worn.meshPrefab.Exists())
            .Select(worn => (Socket: worn.equipSocket!, Model: worn.meshPrefab!.GetInChildren<ModelView>(includeInactive: true)?.Model))
            .Append((Socket: "Skin", Model: Assets.Load<Model>("Models/SteadyFacePale")))
            .Where(piece => piece.Model is not null).Distinct().ToLookup(piece => piece.Socket, piece => piece.Model!);
        // One skeleton serves for all pieces, so a bone's index must mean the same bone in every
        // model that is compared.
        var poses = FindPoses(pieces["Skin"].First().Skeleton);
        var found = (from layer in layers
                     from below in pieces[layer.Below]
                     from above in pieces[layer.Above]
                     from line in Compare(below, above, poses)
                     select line).ToArray();
        Assert.True(found.Length == 0, string.Join('\n', found));
    }

    private static IEnumerable<string> Compare(Model below, Model above, List<(string Name, Matrix4x4[] Bones)> poses)
    {
        var spots = FindCovered(below.Mesh, above.Mesh);
        var worst = new Dictionary<string, (float Out, string Pose, Vector3 At)>();
        foreach (var (name, bones) in poses)
        {
            foreach (var spot in spots)
            {
                var (a, b, c) = (Place(spot.A.Position, spot.A, bones), Place(spot.B.Position, spot.B, bones), Place(spot.C.Position, spot.C, bones));
                // The corners run so that this normal points away from the body. A positive
                // distance from the triangle's plane thus means that the point is outside the
                // cloth.
                var normal = Vector3.Normalize(Vector3.Cross(b - a, c - a));
                var beyond = Vector3.Dot(Place(spot.At, spot.Point, bones) - a, normal);
                if (beyond < Seen)
                    continue;
                var bone = below.Skeleton.Names[spot.Point.BoneA];
                // Keeps one entry for each bone, the farthest out over all poses, so that a fault
                // doesn't fill the report with hundreds of neighbouring points.
                if (!worst.TryGetValue(bone, out var known) || known.Out < beyond)
                    worst[bone] = (beyond, name, spot.At);
            }
        }
        foreach (var (bone, (beyond, pose, at)) in worst)
            yield return $"{below.Name} comes {beyond * 1000:0} mm through {above.Name} at the {bone} ({at.X:0.00} {at.Y:0.00} {at.Z:0.00}) in {pose}";
    }

    private static List<Spot> FindCovered(Mesh below, Mesh above)
    {
        var spots = new List<Spot>();
        var (points, corners) = (below.Vertices, above.Vertices);
        for (var i = 0; i < below.IndexCount; i += 3)
        {
            for (var side = 0; side < 3; side++)
            {
                var first = points[below.Indices[i + side]];
                var (at, way) = (first.Position, first.Normal);
                var (outermost, found) = (0f, -1);
                for (var j = 0; j < above.IndexCount; j += 3)
                {
                    var (a, b, c) = (corners[above.Indices[j]].Position, corners[above.Indices[j + 1]].Position, corners[above.Indices[j + 2]].Position);
                    // The ray starts 12 mm below the skin, so cloth lying slightly too deep is
                    // found as well. A distance of 0.012 is the skin itself, and the limit of 0.05
                    // ends 38 mm above it. Of several hits the farthest wins: with 0.010 and 0.020
                    // it is the second, 8 mm above the skin.
                    if (IsDressedBy(first, corners[above.Indices[j]]) && RayTest.Triangle(a, c, b, at - way * Near, way, out var distance)
                        && distance < Deep && distance > outermost)
                        (outermost, found) = (distance, j);
                }
                if (found >= 0)
                    spots.Add(new(at, first, corners[above.Indices[found]], corners[above.Indices[found + 1]], corners[above.Indices[found + 2]]));
            }
        }
        return spots;
    }

    // A hand that hangs within a coat's skirt isn't, and a neck may come out of a collar.
    private static bool IsDressedBy(MeshVertex skin, MeshVertex cloth) =>
        (skin.BoneA == cloth.BoneA || skin.BoneB == cloth.BoneB || skin.BoneA == cloth.BoneB || skin.BoneB == cloth.BoneA)
        && Vector3.Dot(skin.Normal, cloth.Normal) > 0.5f;

    private static Vector3 Place(Vector3 at, MeshVertex carried, Matrix4x4[] bones)
    {
        // Follows the first bone and, where the vertex bends, is blended towards the second: a
        // Blend of 51 goes a fifth of the way, 255 all of it.
        var placed = Vector3.Transform(at, bones[carried.BoneA]);
        return carried.IsBending ? Vector3.Lerp(placed, Vector3.Transform(at, bones[carried.BoneB]), carried.Blend / 255f) : placed;
    }

    private static List<(string Name, Matrix4x4[] Bones)> FindPoses(Skeleton skeleton)
    {
        var poses = new List<(string, Matrix4x4[])> { ("rest", MakeBones(skeleton, null, 0)) };
        // The files on disk only supply the names; the clips are loaded as assets. One that can't
        // be loaded is passed over by the loop's condition.
        foreach (var file in Directory.GetFiles(Path.Combine(FindProject(), "content/animations/people")))
        {
            var clip = Assets.Load<AnimationClip>($"Animations/Person/{Path.GetFileNameWithoutExtension(file)}");
            for (var i = 0; clip is not null && i < Poses; i++)
                poses.Add(($"{clip.Name} {i}/{Poses}", MakeBones(skeleton, clip, clip.Length * i / Poses)));
        }
        return poses;
    }

    private static Matrix4x4[] MakeBones(Skeleton skeleton, AnimationClip? clip, double time)
    {
        var pose = new BonePose[skeleton.Count];
        // A new array holds no valid turns, and normalizing a zero quaternion gives NaN, so each
        // bone starts at rest. Without a clip that is already the whole pose.
        Array.Fill(pose, BonePose.Rest);
        if (clip is not null)
            skeleton.Bake(clip).Read(time, pose, new float[skeleton.Count]);
        var bones = new Matrix4x4[skeleton.Count];
        for (var i = 0; i < bones.Length; i++)
        {
            bones[i] = Matrix4x4.CreateFromQuaternion(Quaternion.Normalize(pose[i].Turn));
            bones[i].Translation = skeleton.Offsets[i] + pose[i].Move;
            // Needs each parent to stand before its children in the skeleton, as its matrix must
            // be complete by now.
            if (skeleton.Parents[i] >= 0)
                bones[i] *= bones[skeleton.Parents[i]];
        }
        // Takes a point from the model's space into that of its bone at rest, before the pose
        // moves it. This needs its own loop: done in the one above, children would inherit their
        // parent's shift.
        for (var i = 0; i < bones.Length; i++)
            bones[i] = Matrix4x4.CreateTranslation(-skeleton.Rest[i]) * bones[i];
        return bones;
    }
}
