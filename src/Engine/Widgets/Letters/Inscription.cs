using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>A line of letters painted on both sides of a thing in the world: lit as it is, and hidden by what stands before it.</summary>
public sealed class Inscription : View
{
    private const float Fineness = 44; // rows of a letter: fewer would be stairs for whoever stands before it
    private const float SeenUpTo = 15; // from farther away its letters are only crumbs

    /// <summary>Of the letters, in metres. They are smaller if the text wouldn't fit.</summary>
    [Authored] private float size = 0.16f;
    [Authored] private float width = 1;

    /// <summary>From one side to the other.</summary>
    [Authored] private float depth = 0.06f;
    [Authored] private Colour colour = Colour.Black;

    private string text = "";
    private Mesh? mesh;

    public string Text
    {
        get => text;
        set => (text, mesh) = (value, null);
    }

    public override Mesh? Mesh => text.Length == 0 ? null : mesh ??= Paint();

    protected override void OnCreated() => (Visible, CastsShadow) = (SeenUpTo, false);

    private Mesh Paint()
    {
        var layout = new TextLayout();
        layout.Set(text, Weight.Bold, hasTags: false);
        var pixel = Math.Min(size, width / Math.Max(layout.PreferredWidth, 0.01f)) / Fineness;
        // Capitals reach two thirds up, and few letters below the line.
        var pen = new Vector2(-layout.PreferredWidth / 2, -0.33f) * Fineness;
        var strokes = new List<Stroke>();
        foreach (var glyph in layout.Glyphs)
        {
            var picture = glyph.Face.Trace(glyph.Id, Fineness, 0, out var corner, out var across);
            AddStrokes(picture, across, pen + glyph.Offset * Fineness + corner, strokes);
            pen.X += glyph.Advance * Fineness;
        }
        return MakeMesh(strokes, pixel);
    }

    // Rows of a stem lie exactly below one another and become one.
    private static void AddStrokes(ReadOnlySpan<byte> picture, int across, Vector2 corner, List<Stroke> strokes)
    {
        var rows = across == 0 ? 0 : picture.Length / across;
        var above = strokes.Count;
        for (var row = 0; row < rows; row++)
        {
            var first = strokes.Count;
            var top = corner.Y + rows - row;
            var line = picture.Slice(row * across, across);
            for (var x = 0; x < across; x++)
            {
                if (line[x] == 0)
                    continue;
                var left = corner.X + x + 1 - line[x] / 255f;
                var covered = 0f;
                for (; x < across && line[x] > 0; x++)
                    covered += line[x] / 255f;
                if (covered < 0.5f)
                    continue;
                var stroke = new Stroke(left, left + covered, top, top - 1);
                var same = strokes.FindIndex(above, other => other.IsAbove(stroke));
                if (same >= 0)
                    strokes[same] = strokes[same] with { Bottom = stroke.Bottom };
                else
                    strokes.Add(stroke);
            }
        }
    }

    private Mesh MakeMesh(List<Stroke> strokes, float pixel)
    {
        var vertices = new MeshVertex[strokes.Count * 8];
        var indices = new ushort[strokes.Count * 12];
        var (corner, index) = (0, 0);
        for (var side = -1; side <= 1; side += 2)
        {
            foreach (var (left, right, top, bottom) in strokes)
            {
                foreach (var step in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3])
                    indices[index++] = (ushort)(corner + step);
                foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(left, top), (right, top), (right, bottom), (left, bottom)])
                {
                    vertices[corner++] = new MeshVertex
                    {
                        Position = new Vector3(-side * x * pixel, y * pixel, side * depth / 2),
                        Normal = new Vector3(0, 0, side),
                        Colour = colour.ToBytes(),
                    };
                }
            }
        }
        var made = new Mesh { Name = text };
        made.Set(vertices, indices);
        return made;
    }

    private readonly record struct Stroke(float Left, float Right, float Top, float Bottom)
    {
        private const float Slack = 0.12f;

        public bool IsAbove(Stroke other) => Bottom == other.Top && MathF.Abs(Left - other.Left) < Slack && MathF.Abs(Right - other.Right) < Slack;
    }
}
