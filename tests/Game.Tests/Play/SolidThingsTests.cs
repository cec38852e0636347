/*
 * Looks for visible surfaces without a collider that reach into places where people can walk. The
 * test goes through the views in the world, Measure covers each triangle with sample points, and
 * IsInTheWay asks whether somebody on a reachable way would have that point between knee and chin.
 * The areas add up per view, and a view above Fair fails the test by name and position. The hero
 * has to stay where she is, as remembered routes start from her.
 */
using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>Ways lead wherever nothing solid stands, so what one sees there has to be solid.</summary>
public sealed class SolidThingsTests : Screens.ScreenTest
{
    private const float Knee = 0.6f; // metres; what is lower one steps over
    private const float Chin = 1.5f;
    /// <summary>
    /// Metres between sample points, roughly.
    /// </summary>
    private const float Grain = 0.25f;
    private const float Fair = 1.2f; // square metres of ropes, ribs and arms of signposts

    private readonly Dictionary<View, float> walkedThrough = [];
    /// <summary>
    /// Remembers per half metre cell whether it can be reached, as finding a route for each point
    /// would be slow. The first point asked in a cell answers for the rest.
    /// </summary>
    private readonly Dictionary<(int, int, int), bool> known = [];
    private readonly List<Vector3> corners = [];
    private readonly Route route = new();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void NobodyIsLedThroughWhatHeSees(bool isHighlands)
    {
        Enter();
        if (isHighlands)
            GoToHighlands();
        foreach (var view in View.All)
        {
            // Leaves out what isn't drawn as a plain still thing: hidden, translucent, swaying or
            // moved by several bones. Parts of entities and views with a collider of their own are
            // skipped too.
            if (view is { IsForcedOff: false, IsTranslucent: false, FollowsGround: false, IsInWorld: false, Mesh: { IndexCount: > 0, Sway: <= 0, BoneCount: <= 1 } mesh }
                && view.GameObject.ActiveInHierarchy && view.GameObject.GetInParent<BaseGameEntity>() is null && !HasCollider(view))
                Measure(view, mesh);
        }
        Assert.Empty(walkedThrough.Where(one => one.Value > Fair).Select(one => $"{one.Key.Transform.Parent?.GameObject.Name}/{one.Key.Name} at {one.Key.Transform.Position}"));
    }

    private static bool HasCollider(View view) => view.GameObject.TryGet<Collider>(out _);

    private void Measure(View view, Mesh mesh)
    {
        corners.Clear();
        for (var i = 0; i < mesh.VertexCount; i++)
            corners.Add(view.Transform.ToWorld(mesh.Vertices[i].Position));
        for (var at = 0; at + 2 < mesh.IndexCount; at += 3)
        {
            var (a, b, c) = (corners[mesh.Indices[at]], corners[mesh.Indices[at + 1]], corners[mesh.Indices[at + 2]]);
            var area = Vector3.Cross(b - a, c - a).Length() / 2;
            // A triangle of 1 square metre gets 5 steps a side, a huge one 30 at most.
            var steps = Math.Clamp((int)(MathF.Sqrt(area) / Grain) + 1, 1, 30);
            for (var i = 0; i < steps * steps && area > 0.001f; i++)
            {
                var (along, across) = ((i / steps + 0.33f) / steps, (i % steps + 0.33f) / steps);
                // Points with a sum of 1 or more lie beyond the triangle's far edge. Of 5 × 5
                // points 15 remain, steps * (steps + 1) / 2, so each stands for a fifteenth of the
                // area.
                if (along + across < 1 && IsInTheWay(a + (b - a) * along + (c - a) * across))
                    walkedThrough[view] = walkedThrough.GetValueOrDefault(view) + area * 2 / (steps * (steps + 1));
            }
        }
    }

    // Of whoever walks there.
    private bool IsInTheWay(Vector3 point)
    {
        // Searches around the spot 1.05 m below the point, 0.45 m far, which spans floors from 0.6
        // to 1.5 m beneath it. The found floor must also lie within 0.1 m sideways, and its height
        // is checked exactly.
        if (!Navigation.NearestPoint(point - Vector3.UnitY * ((Knee + Chin) / 2), (Chin - Knee) / 2, out var feet)
            || MapPlane.Along(feet - point).Length() > 0.1f
            || point.Y - feet.Y is < Knee or > Chin)
            return false;
        var place = ((int)(feet.X * 2), (int)(feet.Y * 2), (int)(feet.Z * 2));
        if (!known.TryGetValue(place, out var isReached))
            known[place] = isReached = Navigation.FindRoute(Hero.EntityTransform.Position, feet, route) && route.Status == RouteStatus.Complete;
        return isReached;
    }
}
