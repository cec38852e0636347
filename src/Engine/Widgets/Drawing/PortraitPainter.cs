/*
 * Works out a small picture of a model on the processor. Draw clears the depths in Prepare, lets
 * Place bring the vertices to a grid finer than the picture, fills that with the nearest
 * triangles, passes it to LampLight if the sprite has a lamp, and averages it down in Shrink. The
 * buffers are static and used again: the span that Draw returns holds only until the next call,
 * and two calls must not run at once. Shades are reckoned as light, which ToLight makes from
 * colours and ToScreen turns back.
 */
using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>Draws a model at rest, lit from the upper left, onto nothing.</summary>
internal static class PortraitPainter
{
    // Each pixel is the average of so many times so many.
    private const int Fineness = 3;
    private const float Filled = 0.94f;
    private const float Outline = 0.8f;

    // How bright a thing is on average, at least, as long as that takes no more than so much light.
    private const float LeastBright = 0.5f;
    private const float MostLight = 2.8f;

    private static readonly Vector3 light = Vector3.Normalize(new Vector3(-0.5f, 0.8f, -0.65f));
    private static readonly Vector3 backLight = Vector3.Normalize(new Vector3(0.8f, 0.3f, 0.5f));

    private static readonly Vector3 brightness = new(0.299f, 0.587f, 0.114f);
    private static readonly Vector3 outline = new(1, 0.95f, 0.85f);

    /// <summary>
    /// On the fine grid. float.MaxValue means that nothing covers the spot; its shade may then be
    /// left from an earlier picture and must not be read.
    /// </summary>
    private static float[] depths = [];
    private static Vector3[] shades = [];
    private static Vector3[] points = [];
    private static float[] covers = [];
    private static Vector3[] means = [];
    private static uint[] pixels = [];

    public static ReadOnlySpan<uint> Draw(Sprite sprite, int width, int height)
    {
        var (fineWidth, fineHeight) = (width * Fineness, height * Fineness);
        Prepare(fineWidth * fineHeight);
        var mesh = sprite.isFine ? sprite.model!.NearMesh : sprite.model!.Mesh;
        var turn = Angles.FromEuler(sprite.turn);
        var scale = Place(mesh, turn, fineWidth, fineHeight, sprite);
        var tint = ToLight(sprite.tint.ToBytes());
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var (a, b, c) = (mesh.Indices[i], mesh.Indices[i + 1], mesh.Indices[i + 2]);
            // A triangle has one shade, with its paint taken from the first corner. With a lamp
            // only the paint goes in, and LampLight.Shade works on it once the depths are
            // complete.
            var shade = (sprite.lamp is null ? Light(mesh, turn, a, b, c) : ToLight(mesh.Vertices[a].Colour)) * tint;
            Fill(points[a], points[b], points[c], shade, fineWidth, fineHeight);
        }
        if (sprite.lamp is not null)
            LampLight.Shade(shades, depths, fineWidth, fineHeight, points[mesh.VertexCount], scale);
        Shrink(width, height, isLit: sprite.zoom <= 1); // faces keep their colour
        return pixels.AsSpan(0, width * height);
    }

    private static void Prepare(int count)
    {
        if (depths.Length < count)
        {
            depths = new float[count];
            shades = new Vector3[count];
            var own = count / (Fineness * Fineness);
            (covers, means, pixels) = (new float[own], new Vector3[own], new uint[own]);
        }
        depths.AsSpan(0, count).Fill(float.MaxValue);
    }

    // As large as fits, in the middle.
    private static float Place(Mesh mesh, Quaternion turn, int width, int height, Sprite sprite)
    {
        var count = mesh.VertexCount + 1; // the last is the lamp, which hangs inside
        if (points.Length < count)
            points = new Vector3[count];
        var low = new Vector3(float.MaxValue);
        var high = new Vector3(float.MinValue);
        for (var i = 0; i < mesh.VertexCount; i++)
        {
            points[i] = Vector3.Transform(mesh.Vertices[i].Position, turn);
            low = Vector3.Min(low, points[i]);
            high = Vector3.Max(high, points[i]);
        }
        points[mesh.VertexCount] = sprite.lamp is { } lamp ? Vector3.Transform(lamp, turn) : low;
        if (sprite.depth > 0)
            Recede(count, sprite.depth, ref low, ref high);
        // A model without width or height would otherwise divide by zero.
        var size = Vector3.Max(high - low, new Vector3(1e-4f));
        // The tighter side decides: 2 by 1 units on 300 by 300 give 150, and 141 after Filled at a
        // zoom of 1.
        var scale = Math.Min(width / size.X, height / size.Y) * Filled * sprite.zoom;
        var middle = low + (high - low) * new Vector3(sprite.middle, 0.5f);
        for (var i = 0; i < count; i++)
        {
            var point = (points[i] - middle) * scale;
            // Rows run downwards, so Y is turned round; Z keeps its direction, smaller being
            // nearer.
            points[i] = new Vector3(width / 2f + point.X, height / 2f - point.Y, point.Z);
        }
        return scale;
    }

    // What is far moves towards the middle.
    private static void Recede(int count, float depth, ref Vector3 low, ref Vector3 high)
    {
        // Taken before low and high start over; these then give Place the box of the narrowed
        // shape to fit.
        var (front, middle) = (low.Z, (low + high) / 2);
        (low, high) = (new Vector3(float.MaxValue), new Vector3(float.MinValue));
        for (var i = 0; i < count; i++)
        {
            // Nothing moves at the front; with a depth of 0.5, a point 2 behind it comes in to
            // half its distance from the middle.
            var share = 1 / (1 + (points[i].Z - front) * depth);
            points[i] = new Vector3(middle.X + (points[i].X - middle.X) * share, middle.Y + (points[i].Y - middle.Y) * share, points[i].Z);
            low = Vector3.Min(low, points[i]);
            high = Vector3.Max(high, points[i]);
        }
    }

    private static Vector3 Light(Mesh mesh, Quaternion turn, int a, int b, int c)
    {
        var normal = mesh.Vertices[a].Normal + mesh.Vertices[b].Normal + mesh.Vertices[c].Normal;
        normal = Vector3.Transform(normal, turn).Normalized();
        var paint = ToLight(mesh.Vertices[a].Colour);
        // Shine up to 127 gives no glow, 191 half and 255 all of it. Full glow replaces the
        // lighting with 1.8, as much as a face turned straight to the light gets from 0.55 + 1.25.
        var glow = Math.Max(0, mesh.Vertices[a].Shine - 127) / 128f;
        var strength = 0.55f + 1.25f * Math.Max(0, Vector3.Dot(normal, light)) + 0.35f * Math.Max(0, Vector3.Dot(normal, backLight));
        return paint * (strength * (1 - glow) + 1.8f * glow);
    }

    private static void Fill(Vector3 a, Vector3 b, Vector3 c, Vector3 shade, int width, int height)
    {
        // Twice the area, with a sign that depends on which way round the corners run. u and v are
        // divided by it, so both ways are filled; triangles seen edge-on are left out.
        var area = (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
        if (Math.Abs(area) < 1e-6f)
            return;
        // Pixels count by their centres: from 2.3 on, the first is 2 with its centre at 2.5. The
        // limits matter when zoom pushes the model past the picture.
        var left = Math.Max(0, (int)MathF.Ceiling(Math.Min(a.X, Math.Min(b.X, c.X)) - 0.5f));
        var right = Math.Min(width - 1, (int)MathF.Floor(Math.Max(a.X, Math.Max(b.X, c.X)) - 0.5f));
        var top = Math.Max(0, (int)MathF.Ceiling(Math.Min(a.Y, Math.Min(b.Y, c.Y)) - 0.5f));
        var bottom = Math.Min(height - 1, (int)MathF.Floor(Math.Max(a.Y, Math.Max(b.Y, c.Y)) - 0.5f));
        for (var y = top; y <= bottom; y++)
        {
            for (var x = left; x <= right; x++)
            {
                var (px, py) = (x + 0.5f, y + 0.5f);
                var u = ((b.X - px) * (c.Y - py) - (b.Y - py) * (c.X - px)) / area;
                var v = ((c.X - px) * (a.Y - py) - (c.Y - py) * (a.X - px)) / area;
                var w = 1 - u - v;
                if (u < 0 || v < 0 || w < 0)
                    continue;
                var depth = u * a.Z + v * b.Z + w * c.Z;
                var at = y * width + x;
                if (depth >= depths[at])
                    continue;
                depths[at] = depth;
                shades[at] = shade;
            }
        }
    }

    private static void Shrink(int width, int height, bool isLit)
    {
        var (bright, covered) = (0f, 0f);
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var (sum, count) = (Vector3.Zero, 0);
                for (var i = 0; i < Fineness * Fineness; i++)
                {
                    // i runs through the square row by row: with width 10, x 2, y 1 and i 5 it is
                    // row 4, column 8 of 30, so 128.
                    var at = (y * Fineness + i / Fineness) * width * Fineness + x * Fineness + i % Fineness;
                    if (depths[at] == float.MaxValue)
                        continue;
                    sum += shades[at];
                    count++;
                }
                var cover = count / (float)(Fineness * Fineness);
                covers[y * width + x] = cover;
                // Averaged over the covered spots only, so the empty background doesn't darken the
                // edges.
                means[y * width + x] = count == 0 ? default : sum / count;
                bright += cover * Vector3.Dot(ToScreen(means[y * width + x]), brightness);
                covered += cover;
            }
        }
        // Of dark wood and sky iron one wouldn't see much in a small dark slot.
        var lacks = isLit && bright > 0 ? LeastBright * covered / bright : 1;
        // An average of 0.4 lacks 1.25 and gets 1.56 times the light; squared, as brightness on
        // the screen goes roughly with the root of light. Bright pictures are never dimmed.
        var light = Math.Clamp(lacks * lacks, 1, MostLight);
        for (var i = 0; i < width * height; i++)
            means[i] = ToScreen(means[i] * light);
        for (var i = 0; i < width * height; i++)
            pixels[i] = AddOutline(i, width, height).ToBytes();
    }

    // A pale line around it, so that dark wood is seen on a dark panel.
    private static Colour AddOutline(int at, int width, int height)
    {
        var (x, y) = (at % width, at / width);
        var near = covers[at];
        if (x > 0)
            near = Math.Max(near, covers[at - 1]);
        if (x < width - 1)
            near = Math.Max(near, covers[at + 1]);
        if (y > 0)
            near = Math.Max(near, covers[at - width]);
        if (y < height - 1)
            near = Math.Max(near, covers[at + width]);
        // An empty pixel beside a full one gets 0.8 of the outline, a full one none.
        var line = near * (1 - covers[at]) * Outline;
        var opacity = covers[at] + line;
        // Each colour weighs as much as it covers, and the sum is divided again because opacity is
        // handed on separately.
        var colour = opacity > 0 ? (means[at] * covers[at] + outline * line) / opacity : outline;
        return new Colour(colour.X, colour.Y, colour.Z, opacity);
    }

    private static Vector3 ToLight(uint colour)
    {
        var bytes = new Vector3(colour & 255, colour >> 8 & 255, colour >> 16 & 255) / 255;
        return bytes * bytes;
    }

    private static Vector3 ToScreen(Vector3 light)
    {
        // Bright light turns paler and never cuts off.
        light = light / (Vector3.One + light * 0.25f) * 1.15f;
        // The root undoes the squaring in ToLight: light of 1 is 0.92 by now and becomes 0.96, and
        // from about 1.11 on the result is 1.
        return Vector3.Min(Vector3.SquareRoot(light), Vector3.One);
    }
}
