/*
 * Uses the inherited search without a wall, so only the given range and the area of interest limit
 * which samples count. Init must run before a search, as it sets the type and tolerances.
 */
namespace Toolkit;

/// <summary>Finds things in the air before the sensor.</summary>
public class DepthObjectMidAirDetector : DepthDetector
{
    public static DepthObjectMidAirDetector? Instance;

    public Colour AoiColor = new(0.5f, 1, 0.5f, 0.5f);
    public int maxRangeFromWall;
    public ushort closestLengthFromWall;

    public void Init(int width, int height, DepthDetectionType type, float depthRange, int limitLength)
    {
        Instance = this;
        Prepare(width, height, type, depthRange, limitLength);
    }

    public float RawDepthToMeters(ushort depthValue) => (float)(depthValue / 1000.0);
}
