/*
 * Covers the upright faces of a finished solid with raised stones, and those near the ground with
 * moss as well. The old faces stay behind the stones, darkened, and show through as joints; faces
 * that lie flat or are too small get their full light back. Stones and moss are placed in shares
 * of a panel, from 0 to 1 across and up, so sizes in metres are divided by its width and height.
 * Each batch of corners needs its LightRest before the next is added, for each has its own light.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Walls that are <see cref="ModelShape.laid"/>, stone by stone: courses of unequal ones, with worn edges and joints between them.</summary>
internal static class Masonry
{
    private const float Course = 0.34f;
    private const float Width = 0.58f;
    private const float Joint = 0.015f; // half of it
    private const float Raised = 0.055f;
    private const string Moss = "#52542c";
    private const int Sides = 5; // of a cushion
    private const float Damp = 0.55f; // metres above the ground up to which moss grows

    /// <param name="above">How high its middle lies.</param>
    public static void Lay(Solid solid, Vector3 up, float above)
    {
        // Counted beforehand, as stones and moss append faces that must not be laid again.
        var sides = solid.Faces.Count;
        solid.LightRest(0.8f);
        for (var i = 0; i < sides; i++)
        {
            var panel = Panel.Standing(solid, solid.Faces[i], up);
            if (MathF.Abs(Vector3.Dot(panel.Outward, up)) < 0.7f && panel.Height > Course / 2 && panel.Width > Course)
            {
                Lay(solid, panel);
                Overgrow(solid, panel, up, above);
            }
            else
                Plain(solid, solid.Faces[i]);
        }
    }

    // Its level top has no joints.
    private static void Plain(Solid solid, Face face)
    {
        // Its corners may belong to darkened walls too, so it gets copies with a light of their
        // own. Four are added even for a triangle, which keeps the step back by 4 right; its face
        // then names the third corner twice.
        foreach (var corner in (ReadOnlySpan<int>)[face.A, face.B, face.C, face.D])
            solid.Add(solid.Points[corner]);
        solid.LightRest(1);
        var first = solid.Points.Count - 4;
        solid.Faces[solid.Faces.IndexOf(face)] = new Face(first, first + 1, first + 2, face.IsTriangle ? first + 2 : first + 3, face.Colour);
    }

    private static void Lay(Solid solid, Panel panel)
    {
        var dice = new Dice(panel.At(0.3f, 0.4f));
        var large = Math.Clamp(panel.Height / 3, 1, 1.8f); // a castle isn't built of what a cottage stands on
        // A wall 3 m high has 3 / 0.34, so 9 rows; one of 6 m has stones 1.8 times as large and 10
        // rows.
        var rows = Math.Max((int)MathF.Round(panel.Height / (Course * large)), 1);
        var low = 0f;
        for (var row = 0; row < rows; row++)
        {
            var high = row == rows - 1 ? 1 : (row + 1 + dice.Around(0.16f)) / rows;
            // Measured anew for each row, since a gable narrows upwards and its stones should keep
            // their width.
            var share = Width * large / panel.WidthAt(low);
            for (var from = 0f; from < 1;)
            {
                var to = from + share * (1 + dice.Around(0.45f));
                // A rest of less than half a stone joins the last one, or slivers would end the
                // row. At 3 m a share is 0.19: without dice the fifth stone would end at 0.97 and
                // is drawn out to 1.
                to = to > 1 - 0.5f * share ? 1 : to;
                Lay(solid, panel, ref dice, new Vector2(from, low), new Vector2(to, high));
                from = to;
            }
            low = high;
        }
    }

    // It grows out of joints near the ground, in cushions of which one is large.
    private static void Overgrow(Solid solid, Panel panel, Vector3 up, float above)
    {
        var dice = new Dice(panel.At(0.6f, 0.2f));
        var (foot, head) = (above + Vector3.Dot(panel.At(0.5f, 0), up), above + Vector3.Dot(panel.At(0.5f, 1), up));
        if (foot > Damp || head < 0.1f)
            return;
        // About one clump for every two metres: a width of 4 m gives two or three.
        for (var left = panel.Width * 0.5f + dice.Around(0.6f); left > 0; left--)
        {
            var (across, high) = (0.5f + dice.Around(0.47f), Damp * (0.4f + dice.Around(0.4f)));
            for (var i = 0; i < 3; i++)
            {
                // Heights above the ground become shares of the panel here; cushions that fall
                // beyond its edges are left out.
                var at = new Vector2(across + (i - 1 + dice.Around(0.3f)) * 0.15f / panel.Width, (high - foot + dice.Around(0.06f)) / (head - foot));
                if (at is { X: > 0 and < 1, Y: > 0 and < 1 })
                    Cushion(solid, panel, ref dice, at, (i == 1 ? 0.13f : 0.08f) + dice.Around(0.025f));
            }
        }
    }

    private static void Cushion(Solid solid, Panel panel, ref Dice dice, Vector2 at, float radius)
    {
        var (size, first) = (new Vector2(panel.Width, panel.Height), solid.Points.Count);
        for (var i = 0; i < Sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Sides + dice.Around(0.3f));
            var corner = at + new Vector2(cos, 0.6f * sin) * (radius * (1 + dice.Around(0.2f))) / size;
            // Lower than most stones' fronts, so that the rim sinks into them and no gap shows
            // beneath.
            solid.Add(panel.At(corner.X, corner.Y, Raised * 0.7f));
        }
        solid.LightRest(0.8f);
        solid.Add(panel.At(at.X, at.Y + 0.25f * radius / size.Y, Raised + 0.45f * radius));
        solid.LightRest(1.12f + dice.Around(0.08f));
        for (var i = 0; i < Sides; i++)
            solid.FaceTowards(panel.Outward, first + i, first + (i + 1) % Sides, first + Sides, colour: Moss);
    }

    private static void Lay(Solid solid, Panel panel, ref Dice dice, Vector2 low, Vector2 high)
    {
        // The first four corners are its foot on the wall, the next four its smaller front, both
        // in the same order around, so that corner i of one lies behind corner i + 4 of the other
        // and the slopes can join them.
        var (size, first, raised) = (new Vector2(panel.Width, panel.Height), solid.Points.Count, Raised + dice.Around(0.02f));
        foreach (var edge in (ReadOnlySpan<float>)[Joint, 3.4f * Joint])
        {
            for (var i = 0; i < 4; i++)
            {
                // Dice only ever push a corner inwards, so neighbours keep at least two joints, 3
                // cm, between them.
                var inward = new Vector2(i is 0 or 3 ? 1 : -1, i < 2 ? 1 : -1) * (edge + MathF.Abs(dice.Around(0.03f))) / size;
                var corner = new Vector2(i is 0 or 3 ? low.X : high.X, i < 2 ? low.Y : high.Y) + inward;
                solid.Add(panel.At(corner.X, corner.Y, edge > Joint ? raised + dice.Around(0.008f) : 0));
            }
        }
        solid.LightRest(1.02f + dice.Around(0.17f));
        solid.FaceTowards(panel.Outward, first + 4, first + 5, first + 6, first + 7);
        for (var i = 0; i < 4; i++)
            solid.FaceTowards(panel.Outward, first + i, first + (i + 1) % 4, first + 4 + (i + 1) % 4, first + 4 + i);
    }
}
