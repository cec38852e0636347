using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Where the rows of slabs of a way lie. Each begins at the very line at which the last one ends, so that bends have wedges and no
/// gaps, and no ground comes through them.
/// </summary>
internal sealed class StoneWayRows
{
    private const float Bend = 0.75f; // of its width, to both sides of a corner: less, and the lines would cross inside it
    private const int Samples = 6; // of the ground, along and across a row
    private const float Steep = 0.28f; // rather steps than slabs that lean
    private const float Rise = 0.18f; // of one step
    private const float Shortest = 0.4f; // for a foot
    public const float Lift = 0.05f; // as their worn edges lie lower
    private const float Level = 0.12f; // metres: what the ground rises more than that to one side a step leans with it, or feet would sink in
    private const float Pitch = 0.3f; // and so much of it ahead: rain runs off, and feet don't sink in

    private readonly Terrain terrain;
    private readonly List<Vector2> way;
    private readonly float width;
    private readonly (Vector2 Middle, Vector2 Right)[] lines;
    private readonly Row[] rows;

    /// <param name="length">Of a row on level ground.</param>
    public StoneWayRows(Terrain terrain, List<Vector2> way, float width, float length)
    {
        (this.terrain, this.way, this.width) = (terrain, way, width);
        var begins = Divide(length);
        rows = new Row[begins.Count - 1];
        lines = [.. begins.Select(Cross)];
        for (var i = 0; i < rows.Length; i++)
            rows[i] = Lay(i, begins[i + 1] - begins[i]);
    }

    public int Count => rows.Length;

    public float Width => width;

    public bool IsStep(int row) => rows[row].IsStep;

    /// <summary>From the middle of one row to that of another.</summary>
    public float DistanceTo(int row, int other) => Vector2.Distance(PlaceOf(row, 0.5f, 0), PlaceOf(other, 0.5f, 0));

    /// <param name="along">0 to 1: from where a row begins to where the next one does.</param>
    /// <param name="aside">-1 to 1: from the left edge to the right one.</param>
    public Vector2 PlaceOf(int row, float along, float aside) =>
        Vector2.Lerp(OnLine(row, aside), OnLine(row + 1, aside), along);

    /// <summary>A place on top of the stones.</summary>
    public Vector3 TopOf(int row, float along, float aside)
    {
        var place = PlaceOf(row, along, aside);
        var laid = rows[row];
        return new Vector3(place.X, laid.IsStep ? laid.Height + laid.Ahead * along + laid.Aside * aside : GroundAt(place) + Lift, place.Y);
    }

    private Vector2 OnLine(int line, float aside) => lines[line].Middle + lines[line].Right * (aside * width / 2);

    private float GroundAt(Vector2 place) => terrain.HeightAt(place.X, place.Y);

    // The steeper, the shorter each row is: all steps are as high as feet like them.
    private List<float> Divide(float length)
    {
        var total = 0f;
        for (var i = 1; i < way.Count; i++)
            total += Vector2.Distance(way[i - 1], way[i]);
        var begins = new List<float> { 0 };
        for (var at = 0f; ;)
        {
            var (own, height) = (length, GroundAt(Along(at)));
            while (own > Shortest && Math.Abs(GroundAt(Along(at + own)) - height) > Rise)
                own -= 0.05f;
            at += own;
            if (at + own / 2 >= total)
                break;
            begins.Add(at);
        }
        begins.Add(total);
        return begins;
    }

    // The mean of the way around a place, so that corners are rounded.
    private (Vector2 Middle, Vector2 Right) Cross(float at)
    {
        const int samples = 8;
        var (reach, middle) = (Bend * width, Vector2.Zero);
        for (var i = 0; i <= samples; i++)
            middle += Along(at + reach * (2f * i / samples - 1)) / (samples + 1);
        var ahead = Vector2.Normalize(Along(at + reach) - Along(at - reach));
        return (middle, new Vector2(ahead.Y, -ahead.X));
    }

    // It goes on straight beyond its ends.
    private Vector2 Along(float at)
    {
        var i = 1;
        for (; i < way.Count - 1 && at > Vector2.Distance(way[i - 1], way[i]); i++)
            at -= Vector2.Distance(way[i - 1], way[i]);
        return way[i - 1] + Vector2.Normalize(way[i] - way[i - 1]) * at;
    }

    private Row Lay(int row, float length)
    {
        var (begins, ends, left, right) = (0f, 0f, 0f, 0f);
        for (var i = 0; i <= Samples; i++)
        {
            var share = (float)i / Samples;
            begins += GroundAt(PlaceOf(row, 0, 2 * share - 1)) / (Samples + 1);
            ends += GroundAt(PlaceOf(row, 1, 2 * share - 1)) / (Samples + 1);
            left += GroundAt(PlaceOf(row, share, -1)) / (Samples + 1);
            right += GroundAt(PlaceOf(row, share, 1)) / (Samples + 1);
        }
        var (ahead, aside) = (Pitch * (ends - begins), (right - left) / 2 - Math.Clamp((right - left) / 2, -Level, Level));
        var height = float.MinValue;
        for (var i = 0; i <= Samples; i++)
        {
            for (var j = 0; j <= Samples; j++)
            {
                var (u, v) = ((float)i / Samples, 2f * j / Samples - 1);
                height = Math.Max(height, GroundAt(PlaceOf(row, u, v)) - ahead * u - aside * v);
            }
        }
        return new Row(Math.Abs(ends - begins) > Steep * length, height + Lift, ahead, aside);
    }

    private readonly record struct Row(bool IsStep, float Height, float Ahead, float Aside);
}
