/*
 * Turns a box with the proportions of a timber into a beam of eight corners whose long edges are
 * cut off to changing depths. The test goes by thickness, width and length, and the making uses
 * the same three axes, so a beam may lie any way. Rings of corners are set along the longest axis,
 * joined one to the next and closed at both ends. Tapering comes last, since it moves finished
 * points and leaves the faces as they are.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>A beam as an axe has left it: its edges are broken here more and there less, and light where hands and weather have worn them.</summary>
internal static class HewnBeam
{
    private const float Stretch = 1.1f; // from one blow to the next
    private const float Chip = 0.013f;
    private const float DeepestChip = 0.045f;
    private const float Uneven = 0.007f;
    private const float Widest = 0.5f; // wider ones are made of boards
    private const int Corners = 8;
    private static readonly Vector2[] corners = [new(1, 1), new(-1, 1), new(-1, -1), new(1, -1)];

    public static bool Is(ModelShape shape)
    {
        if (shape.kind != ShapeKind.Box || shape.bevel > 0 || Boards.AreIn(shape))
            return false;
        var (thick, wide, along) = Boards.Sort(shape.size);
        return shape.size[thick] is > 0.09f and < 0.4f && shape.size[wide] < Widest && shape.size[along] > 1.5f * shape.size[wide];
    }

    /// <summary>None of it reaches beyond the plain piece.</summary>
    public static Solid Make(ModelShape shape)
    {
        var (thick, wide, along) = Boards.Sort(shape.size);
        var (half, dice, solid) = (shape.size / 2, new Dice(shape.at + shape.size), new Solid { IsOfOneTone = true });
        // A beam of 3 gets round(2.73) = 3 stretches, and one of 20 gets 12 longer ones.
        var stretches = Math.Clamp((int)MathF.Round(shape.size[along] / Stretch), 2, 12);
        // Two chips share each narrow side, and this limit leaves some of it between them: 0.2
        // thick allows 0.1 * 0.4 = 0.04.
        var most = Math.Min(half[thick] * 0.4f, DeepestChip);
        Span<Vector3> ring = stackalloc Vector3[Corners];
        for (var i = 0; i <= stretches; i++)
        {
            var isEnd = i == 0 || i == stretches;
            // Only inner rings are shifted by chance; the ends stay exact, so the beam keeps its
            // length.
            var place = (2f * (isEnd ? i : i + dice.Around(0.25f)) / stretches - 1) * half[along];
            for (var corner = 0; corner < 4; corner++)
            {
                var way = corners[corner];
                var chip = Math.Min(Chip * (1.5f + dice.Around(0.9f)) * (dice.Around(1) > 0.6f ? 2.4f : 1), most);
                var edge = new Vector2(half[thick], half[wide]) - new Vector2(Uneven + dice.Around(Uneven));
                var (before, after) = (edge with { Y = edge.Y - chip }, edge with { X = edge.X - chip });
                // Around the ring, even corners meet the point shortened in Y first, odd ones that
                // shortened in X. Unswapped, the outline would cross itself.
                if (corner % 2 == 1)
                    (before, after) = (after, before);
                ring[2 * corner] = At(before * way, place);
                ring[2 * corner + 1] = At(after * way, place);
            }
            // Once for its sides, once for its edges, and at an end for that.
            foreach (var point in ring)
            {
                solid.Add(point);
                solid.LightRest((isEnd ? 0.84f : 0.97f) + dice.Around(0.07f));
            }
            foreach (var point in ring)
            {
                solid.Add(point);
                solid.LightRest(1.36f + dice.Around(0.16f));
            }
        }
        for (var i = 0; i < stretches; i++)
        {
            for (var corner = 0; corner < Corners; corner++)
            {
                // Each place has 16 points, 8 for sides and then 8 for edges. An even corner
                // starts a broken edge and takes the second set: i = 1 and corner = 2 give 24, so
                // the face is 26, 27, 43, 42.
                var first = (2 * i + (corner % 2 == 0 ? 1 : 0)) * Corners;
                var (a, b) = (first + corner, first + (corner + 1) % Corners);
                solid.Face(a, b, b + 2 * Corners, a + 2 * Corners);
            }
        }
        // The last ring for sides starts at 48 if there are 3 stretches. Ends copy their corners
        // to have a light of their own.
        foreach (var end in (ReadOnlySpan<int>)[0, 2 * stretches * Corners])
        {
            var first = solid.Points.Count;
            for (var corner = 0; corner < Corners; corner++)
                solid.Add(solid.Points[end + corner]);
            solid.LightRest(0.9f);
            solid.Face(first, first + 1, first + 2, first + 3);
            solid.Face(first, first + 3, first + 4, first + 7);
            solid.Face(first + 4, first + 5, first + 6, first + 7);
        }
        // Both ends list their corners in the same sequence but look opposite ways, so their
        // winding has to be settled here.
        solid.TurnOutward();
        for (var i = 0; i < solid.Points.Count; i++)
            solid.Points[i] = Solid.Taper(shape, solid.Points[i]);
        return solid;

        Vector3 At(Vector2 aside, float place)
        {
            var point = Vector3.Zero;
            (point[thick], point[wide], point[along]) = (aside.X, aside.Y, place);
            return point;
        }
    }
}
