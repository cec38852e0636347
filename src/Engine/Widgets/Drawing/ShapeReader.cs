/*
 * Reads the text of a shape word by word and draws it as outlines on a Rasteriser, which the
 * caller must have begun and has to end. One index into the words is shared by the local
 * functions, and reading a number moves it on. Sizes, radii and line widths are worked out in the
 * shape's own units; toPixel is applied last, to finished points, so roundings and strokes scale
 * with the rest.
 */
using System.Globalization;
using System.Numerics;

namespace Engine.Widgets;

/// <summary>Draws the shapes that sprites are written in.</summary>
internal static class ShapeReader
{
    // How far a curve's handles reach to come close to a quarter of a circle.
    private const float Round = 0.5523f;

    /// <summary>Throws a <see cref="FormatException"/> that says what can't be read.</summary>
    public static void Draw(string shape, Rasteriser target, Func<Vector2, Vector2> toPixel)
    {
        var words = shape.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        var at = 0;
        var command = "";
        while (at < words.Length)
        {
            // A number leaves the last command in force, so "L 1 2 3 4" draws two lines. Text that
            // begins with a number has no command yet and ends in the exception below.
            if (!IsNumber(words[at]))
                command = words[at++];
            switch (command)
            {
                case "M":
                    target.MoveTo(Point());
                    // Further pairs after a move are lines: "M 0 0 10 0 10 10" moves once and
                    // draws twice.
                    command = "L";
                    break;
                case "L":
                    target.LineTo(Point());
                    break;
                case "Q":
                    // Arguments are evaluated from left to right, so points are taken in the order
                    // they are written.
                    target.CurveTo(Point(), Point());
                    break;
                case "C":
                    target.CurveTo(Point(), Point(), Point());
                    break;
                case "Z":
                    target.Close();
                    break;
                case "circle" or "-circle":
                    var (middle, radius) = (Pair(), Number());
                    DrawRound(middle - new Vector2(radius), new Vector2(radius * 2), radius, command[0] == '-');
                    break;
                case "round" or "-round":
                    DrawRound(Pair(), Pair(), Number(), command[0] == '-');
                    break;
                case "line":
                    DrawLine();
                    break;
                default:
                    throw new FormatException($"a shape has no '{command}'");
            }
        }
        target.Close();

        // The index moves on only if the word could be read as a finite number.
        float Number() =>
            at < words.Length && float.TryParse(words[at], NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
                ? (at++, number).number
                : throw new FormatException($"after '{command}' in a shape a number is missing");

        Vector2 Pair() => new(Number(), Number());

        Vector2 Point() => toPixel(Pair());

        void DrawRound(Vector2 low, Vector2 size, float radius, bool isHole)
        {
            // A larger radius would make the arcs overlap: a size of 10 by 4 allows 2 at most.
            radius = Math.Min(radius, Math.Min(size.X, size.Y) / 2);
            var high = low + size;
            var bend = radius * (1 - Round);
            // A start, then four groups of four: the end of a straight edge, two handles and the
            // end of the arc. The last arc ends where the first edge starts.
            Span<Vector2> spots =
            [
                new(low.X + radius, low.Y), new(high.X - radius, low.Y),
                new(high.X - bend, low.Y), new(high.X, low.Y + bend), new(high.X, low.Y + radius),
                new(high.X, high.Y - radius),
                new(high.X, high.Y - bend), new(high.X - bend, high.Y), new(high.X - radius, high.Y),
                new(low.X + radius, high.Y),
                new(low.X + bend, high.Y), new(low.X, high.Y - bend), new(low.X, high.Y - radius),
                new(low.X, low.Y + radius),
                new(low.X, low.Y + bend), new(low.X + bend, low.Y), new(low.X + radius, low.Y),
            ];
            // Mirrored it looks the same, but runs the other way round.
            if (isHole)
            {
                foreach (ref var spot in spots)
                    spot.X = low.X + high.X - spot.X;
            }
            target.MoveTo(toPixel(spots[0]));
            for (var i = 1; i < spots.Length; i += 4)
            {
                target.LineTo(toPixel(spots[i]));
                target.CurveTo(toPixel(spots[i + 1]), toPixel(spots[i + 2]), toPixel(spots[i + 3]));
            }
            target.Close();
        }

        void DrawLine()
        {
            // The width comes first, then the points. Each point gets a disc, which rounds ends
            // and joints, and each stretch between two a rectangle. All run the same way round, so
            // where they overlap they add up instead of cutting holes.
            var half = Number() / 2;
            var last = Pair();
            DrawRound(last - new Vector2(half), new Vector2(half * 2), half, false);
            while (at < words.Length && IsNumber(words[at]))
            {
                var next = Pair();
                var across = (next - last).Normalized() * half;
                across = new Vector2(across.Y, -across.X);
                target.MoveTo(toPixel(last + across));
                target.LineTo(toPixel(next + across));
                target.LineTo(toPixel(next - across));
                target.LineTo(toPixel(last - across));
                target.Close();
                DrawRound(next - new Vector2(half), new Vector2(half * 2), half, false);
                last = next;
            }
        }
    }

    /// <summary>
    /// So "-4" and ".5" are numbers, while "-circle" is a command for its last letter. Words are
    /// never empty here, as the split drops those.
    /// </summary>
    private static bool IsNumber(string word) => char.IsAsciiDigit(word[^1]) && !char.IsAsciiLetter(word[0]);
}
