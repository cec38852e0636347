namespace Play;

/// <summary>Whether a player still knows where he looks: how far the view turns within one fight, and how often it comes back.</summary>
internal sealed class Bearings
{
    private const float Lost = 100; // degrees

    private readonly List<float> farthest = [];
    private readonly Swings swings = new(30);
    private float way;
    private float least;
    private float most;

    public void BeginFight()
    {
        (way, least, most) = (0, 0, 0);
        swings.Begin(0);
        farthest.Add(0);
    }

    public void Add(float turn)
    {
        way += turn;
        (least, most) = (Math.Min(least, way), Math.Max(most, way));
        farthest[^1] = most - least;
        swings.Add(way);
    }

    public override string ToString() =>
        $"within one fight the view turns {farthest.DefaultIfEmpty().Average():0} degrees, {farthest.DefaultIfEmpty().Max():0} at most, more than {Lost} in {100.0 * farthest.Count(turn => turn > Lost) / Math.Max(farthest.Count, 1):0} % of {farthest.Count}, and comes back {(double)swings.Returns / Math.Max(farthest.Count, 1):0.0} times";
}
