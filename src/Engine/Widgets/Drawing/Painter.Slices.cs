/*
 * Draws a framed picture as a grid of nine pieces. DrawSlices first lets TryDrawAtOnce add it as
 * one mesh with shared corners; if that refuses, it hands each piece to Draw, which cuts and fades
 * it by itself. Both ways round to pixels by the same rule, so a picture keeps its place when it
 * changes from one to the other.
 */
using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

public sealed partial class Painter
{
    /// <summary>
    /// Three by three pieces of one picture, of which only the middle ones are stretched. All lines run upwards or to
    /// the right and there are four each way; colours belong to the rows.
    /// </summary>
    internal void DrawSlices(
        ReadOnlySpan<float> x,
        ReadOnlySpan<float> y,
        Texture texture,
        ReadOnlySpan<float> u,
        ReadOnlySpan<float> v,
        ReadOnlySpan<Colour> colours,
        bool isHollow
    )
    {
        if (isUpright && TryDrawAtOnce(x, y, texture, u, v, colours, isHollow))
            return;
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (isHollow && row == 1 && column == 1)
                    continue;
                var area = new Rectangle(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                // v falls as y rises, so a piece starts at its upper line: with v going from 1 to
                // 0.75, Y is 0.75 and the height 0.25.
                var part = new Rectangle(u[column], v[row + 1], u[column + 1] - u[column], v[row] - v[row + 1]);
                if (area.Width > 0 && area.Height > 0)
                    Draw(area, texture, part, colours[row + 1], colours[row], isOnPixels: true);
            }
        }
    }

    // Neighbouring pieces share their corners, unless something is cut off.
    private bool TryDrawAtOnce(
        ReadOnlySpan<float> x,
        ReadOnlySpan<float> y,
        Texture texture,
        ReadOnlySpan<float> u,
        ReadOnlySpan<float> v,
        ReadOnlySpan<Colour> colours,
        bool isHollow
    )
    {
        Span<float> across = stackalloc float[4];
        Span<float> up = stackalloc float[4];
        for (var i = 0; i < 4; i++)
        {
            across[i] = x[i] * place.M11 + place.M31;
            up[i] = y[i] * place.M22 + place.M32;
            if (IsOnPixels)
                (across[i], up[i]) = (MathF.Round(across[i]), MathF.Round(up[i]));
        }
        // Only the outermost lines are held against the clip, so the lines must ascend. Nothing
        // has been added to the list yet, and DrawSlices can start over.
        if (across[0] < clip.X || up[0] < clip.Y || across[3] > clip.Right || up[3] > clip.Top || fade.Reaches(up[0], up[3]))
            return false;
        lastTexture = texture;
        // Nine pieces of six indices make 54, or 48 without the middle one.
        list.Add(texture, null, 16, isHollow ? 48 : 54, out var vertices, out var indices, out var first);
        for (var row = 0; row < 4; row++)
        {
            var colour = Fade(colours[row]);
            for (var column = 0; column < 4; column++)
                vertices[row * 4 + column] = new FlatVertex(new Vector2(across[column], up[row]), new Vector2(u[column], v[row]), colour);
        }
        var at = 0;
        for (var piece = 0; piece < 9; piece++)
        {
            if (isHollow && piece == 4)
                continue;
            // Corners lie in rows of four: piece 5 is row 1, column 2 and starts at first + 6,
            // with first + 7 to its right and first + 10 and 11 above.
            var corner = first + piece / 3 * 4 + piece % 3;
            indices[at] = corner;
            indices[at + 1] = corner + 1;
            indices[at + 2] = corner + 5;
            indices[at + 3] = corner;
            indices[at + 4] = corner + 5;
            indices[at + 5] = corner + 4;
            at += 6;
        }
        return true;
    }
}
