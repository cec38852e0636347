namespace Engine.Pictures;

/// <summary>
/// A stretch of a wall whose rocks read as one: a peak at one end, a shoulder beside it, and a low part where it falls away.
/// A saddle lies between two such masses.
/// </summary>
/// <param name="Start">Where it begins along the rim.</param>
/// <param name="High">How high it is among its kind, from 0 to 1.</param>
internal readonly record struct RockMass(float Start, float End, float High, bool IsSaddle, RockJoints Joints)
{
    private const float Cleft = 5; // metres in the shade of the next mass

    // As shares of its length, and of the wall's height.
    private static readonly (float[] Ends, float[] Heights) mass = ([0, 0.52f, 0.82f, 1], [1, 0.58f, 0.3f]);
    private static readonly (float[] Ends, float[] Heights) saddle = ([0, 0.6f, 1], [0.2f, 0.32f]);

    /// <summary>Where the part at a place ends, and what share of the wall's height it has.</summary>
    public (float End, float High) PartAt(float at)
    {
        const float close = 0.01f;
        var (ends, heights) = IsSaddle ? saddle : mass;
        for (var i = 0; ; i++)
        {
            var part = Joints.Side > 0 ? i : heights.Length - 1 - i;
            var end = Start + (End - Start) * (Joints.Side > 0 ? ends[part + 1] : 1 - ends[part]);
            if (at < end - close || i == heights.Length - 1)
                return (end, heights[part]);
        }
    }

    /// <summary>From 0 to 1: how much a place lies between two masses.</summary>
    public float RecessAt(float at) => IsSaddle ? 1 : 1 - Numbers.Smooth(0, Cleft, Math.Min(at - Start, End - at));
}
