using System.Numerics;

namespace Engine.Widgets;

/// <summary>
/// Puts the upper edges of letters, and the marks above and below them, on whole pixels. Small letters are sharp then, and
/// there is always a gap between a mark and what it stands on.
/// </summary>
/// <param name="heights">Of small letters, capitals, and what is higher; shares of the letter size.</param>
internal sealed class PixelFit(float[] heights)
{
    private const float Overshoot = 0.014f; // by which round letters are higher than flat ones
    private const float GrowsFrom = 0.375f; // of a pixel: letters rather grow than shrink
    private const float Level = 0.05f; // dots and rings are marks of several parts

    // Fonts draw a mark above another small and put it aside, where it runs into the first.
    private const float Gap = 0.03f;
    private const float Widening = 1.3f;
    private const float Centring = 0.7f;

    private readonly float[] tops = new float[heights.Length];
    private float size;

    public void Apply(List<Contour> parts, float newSize)
    {
        size = newSize;
        var growth = 1f;
        for (var i = 0; i < heights.Length; i++)
        {
            tops[i] = MathF.Floor(heights[i] * size * growth + 1 - GrowsFrom);
            growth = tops[0] / (heights[0] * size);
        }
        var marks = parts.Where(part => part.Low > (heights[0] + Overshoot) * size).OrderBy(part => part.Low).ToList();
        var letter = parts.Except(marks).ToList();
        if (letter.Count == 0)
            (letter, marks) = (marks, letter); // a quotation mark
        var high = letter.Max(part => part.High);
        foreach (var part in letter)
        {
            // What a tail encloses is no mark.
            if (part.High < 0 && high > 0 && !letter.Exists(other => other != part && other.Holds(part)))
                PutBelow(part);
            else
                part.Move(point => point with { Y = Fit(point.Y) });
        }
        // The horn of ơ stands as high as marks do.
        var reach = MathF.Ceiling(letter.Max(part => part.High) - 0.2f);
        PutAbove(marks, reach, Math.Max(Array.FindLastIndex(heights, height => height * size <= high + 0.01f), 0));
    }

    private float Fit(float y)
    {
        var (from, to, spare) = (0f, 0f, Overshoot * size);
        if (y <= 0)
            return Math.Min(y + spare, 0);
        for (var i = 0; i < heights.Length; i++)
        {
            var height = heights[i] * size;
            if (y < height)
                return to + (y - from) * (tops[i] - to) / (height - from);
            if (y <= height + spare)
                return tops[i];
            (from, to) = (height + spare, tops[i]);
        }
        return to + y - from;
    }

    private static void PutBelow(Contour mark)
    {
        var shift = Math.Min(MathF.Round(mark.High), -1) - mark.High;
        mark.Move(point => point with { Y = point.Y + shift });
    }

    private void PutAbove(List<Contour> marks, float reach, int letterHeight)
    {
        Contour? below = null;
        while (marks.Count > 0)
        {
            var first = marks[0];
            var mark = marks.Where(part => part.Low < first.Low + Level * size || first.Holds(part)).ToList();
            marks.RemoveAll(mark.Contains);
            var (low, height, middle) = (first.Low, first.High - first.Low, first.Middle);
            var newLow = Math.Max(tops[letterHeight] + Math.Max(MathF.Round(low - heights[letterHeight] * size), 1), reach);
            var newHeight = Math.Max(MathF.Round(height), 1);
            var (newMiddle, widening) = (middle, 1f);
            if (below is not null)
            {
                newLow = below.High + Math.Max(MathF.Round(Gap * size), 1);
                newHeight = Math.Max(MathF.Round(letterHeight == 0 ? height * Widening : height), 2); // there is less room above capitals
                (newMiddle, widening) = (float.Lerp(middle, below.Middle, Centring), Widening);
            }
            foreach (var part in mark)
            {
                part.IsMark = true;
                part.Move(point => new Vector2(newMiddle + (point.X - middle) * widening, newLow + (point.Y - low) * newHeight / height));
            }
            below = first;
        }
    }
}
