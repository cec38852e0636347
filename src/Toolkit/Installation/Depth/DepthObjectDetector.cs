/*
 * Finds things by comparing each frame with a stored frame of the empty wall. Init sets up the
 * search and InitWall stores the wall; the inherited searches then ask IsWanted about each sample
 * in range, and the area search also has TryValue turn it into the number to minimise. Both frames
 * are read with the same index, so they need the same size and order.
 */
using Engine.Devices;

namespace Toolkit;

/// <summary>Finds things before a wall, once it has seen the wall without them.</summary>
public class DepthObjectDetector : DepthDetector
{
    /// <summary>
    /// With a focus depth of 2000, wall at 2050 still counts and wall at 2051 is ignored.
    /// </summary>
    public const ushort ignoreAreaRange = 50;

    private const ushort NearestWall = 1000;

    public static DepthObjectDetector? Instance;

    public Colour WallColor = new(0.5f, 1, 0.5f, 0.5f);
    public Colour IgnoreAreaColor = new(1, 0.5f, 0.5f, 0.5f);

    /// <summary>The empty wall.</summary>
    public ushort[]? WallDepthBuffer;

    public ushort NearestDepthWall;
    public ushort FarestDepthWall;

    /// <summary>Where the screen's middle lies.</summary>
    public ushort FocusWallDepth;

    /// <summary>Parts of the wall that lie farther back don't count.</summary>
    public bool UseFocusWall;

    /// <summary>A thing stands farther from the wall than this...</summary>
    public ushort MinDistanceFromWall;

    /// <summary>...and not farther than this.</summary>
    public ushort MaxDistanceFromWall;

    public void Init(int width, int height, DepthDetectionType type, float depthRange, int limitLength)
    {
        Instance = this;
        Prepare(width, height, type, depthRange, limitLength);
    }

    public void InitWall(ushort[] depthBuffer, ushort maxDistanceFromWall, ushort minDistanceFromWall)
    {
        // A copy, so the caller may fill its buffer again.
        WallDepthBuffer = [.. depthBuffer];
        (MaxDistanceFromWall, MinDistanceFromWall) = (maxDistanceFromWall, minDistanceFromWall);
        (NearestDepthWall, FarestDepthWall) = (ushort.MaxValue, 0);
        foreach (var depth in depthBuffer)
        {
            // Samples below 1000 don't count as wall here. If none reaches it, the nearest stays
            // 65535 and the farthest 0.
            if (depth < NearestWall)
                continue;
            NearestDepthWall = Math.Min(NearestDepthWall, depth);
            FarestDepthWall = Math.Max(FarestDepthWall, depth);
        }
        // DistortData must be set before this call for the screen's middle to be used; on 1920 by
        // 1080 that is screen index 1037760.
        FocusWallDepth = DistortData is null
            ? NearestDepthWall
            : WallDepthBuffer[DistortData.GetDistortIndex(Screen.Width * (Screen.Height / 2) + Screen.Width / 2)];
    }

    public bool IsCloseToWall(ushort depth, int wallDepthIndex) =>
        WallDepthBuffer is not null && Math.Abs(depth - WallDepthBuffer[wallDepthIndex]) <= MinDistanceFromWall;

    /// <summary>
    /// The difference is signed, so wall nearer than the focus depth is never ignored.
    /// </summary>
    public bool IsIgnoreArea(ushort wallDepth) => wallDepth - FocusWallDepth > ignoreAreaRange;

    public float RawDepthToMeters(ushort depthValue) => (float)(10 - depthValue / 1000.0);

    /// <summary>Shows the wall and which parts of it count.</summary>
    public void MapWallDepthToTexture()
    {
        EnsureTexture();
        for (var i = 0; i < WallDepthBuffer?.Length; i++)
            depthTextureBuffer[i] = ColourOfWall(WallDepthBuffer[i]);
        DepthTexture!.SetColours(depthTextureBuffer);
    }

    protected override bool IsWanted(int index, int depth, bool withFocus)
    {
        if (WallDepthBuffer is { } wall)
        {
            // Only the area search passes withFocus; the sphere search skips this test.
            if (withFocus && UseFocusWall && IsIgnoreArea(wall[index]))
                return false;
            // With the wall at 2000 and distances of 50 and 500, depths from 1500 to 1949 count.
            // Anything behind the wall has a negative gap and is dropped.
            var gap = wall[index] - depth;
            if (gap > MaxDistanceFromWall || gap <= MinDistanceFromWall)
                return false;
        }
        return base.IsWanted(index, depth, withFocus);
    }

    protected override bool TryValue(int index, ref int depth)
    {
        // The search keeps the smallest value, so depth is turned round: with the wall at 2000 and
        // a minimum of 50, depth 1900 becomes 50 and beats 1500, which becomes 450. CurrentDepth
        // then holds the turned value, not a depth.
        if (type == DepthDetectionType.Farest)
            depth = (WallDepthBuffer is { } wall ? wall[index] - MinDistanceFromWall : Deepest) - depth;
        return depth >= 0;
    }

    protected override Colour ColourOf(int index, int depth) => IsCloseToWall((ushort)depth, index) ? WallColor : Grey(depth);

    private Colour ColourOfWall(ushort depth)
    {
        if (!UseFocusWall)
            return Grey(depth);
        if (depth < 1200)
            return Colour.Black;
        return IsIgnoreArea(depth) ? new Colour(1, 0, 0) : new Colour(0, 1, 0);
    }
}
