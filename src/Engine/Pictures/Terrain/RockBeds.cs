namespace Engine.Pictures;

/// <summary>
/// How the stone lies along one stretch of a wall: thick beds and thin ones by turns. All rocks of the stretch break along
/// them, so that their ledges run on from one to the next.
/// </summary>
/// <param name="Height">Where a thin bed ends, at the middle of a rock.</param>
/// <param name="Dip">How far they fall for each metre to its side.</param>
internal readonly record struct RockBeds(float Height, float Dip)
{
    private const float Thick = 6.2f;
    private const float Both = 9;

    public float Nearest(float height)
    {
        var (floor, above) = Find(height);
        return floor + (above < Thick / 2 ? 0 : above < (Thick + Both) / 2 ? Thick : Both);
    }

    /// <summary>The next ledge. Sound rock has one only on every second bed.</summary>
    public float Above(float height, bool isSound)
    {
        var (floor, above) = Find(height);
        return floor + (above < Thick && !isSound ? Thick : Both);
    }

    private (float Floor, float Above) Find(float height)
    {
        var floor = Height + MathF.Floor((height - Height) / Both) * Both;
        return (floor, height - floor);
    }
}
