/*
 * Searches signed frames for the blob with the smallest values in a range and leaves the grouping
 * to BlobSearch. BobAreaUpdate reads DepthFrameData and fills the result fields, while
 * BobSphereUpdate takes the caller's frame and changes only CurrentDepth. Width must be set first,
 * since it splits an index into column and row.
 */
using Point = System.Drawing.Point;
using Rectangle = System.Drawing.Rectangle;

namespace Toolkit;

/// <summary>A simple detector for sensors with signed samples.</summary>
public class DepthMultiObjectDetector
{
    private const int limitLength = 10;
    /// <summary>
    /// With a smallest value of 800, a sample of 850 can still join, 851 is dropped and 749 starts
    /// a new blob.
    /// </summary>
    private const int AreaTolerance = 50;
    private const int SphereTolerance = 30;

    public static DepthMultiObjectDetector? Instance;

    public short[] DepthFrameData = [];
    public Rectangle DepthRect;
    public List<Point> CoordinateList = [];
    public int Width;
    public int Height;
    public int CurrentDepth;
    public Vector2 Center;

    public void Init(int width, int height)
    {
        Instance = this;
        CoordinateList = [];
        DepthFrameData = new short[width * height];
        (Width, Height) = (width, height);
    }

    public void EnsureBuffers(int width, int height)
    {
        if (width == Width && height == Height)
            return;
        DepthFrameData = new short[width * height];
        (Width, Height) = (width, height);
    }

    public bool BobAreaUpdate(int minRange, int maxRange)
    {
        CoordinateList.Clear();
        var search = Search(DepthFrameData, minRange, maxRange, new BlobSearch(AreaTolerance, limitLength, CoordinateList));
        // Right is negative until a sample is accepted. The other result fields then keep their
        // earlier values, though the list is already empty.
        if (search.Right < 0)
            return false;
        (Center, DepthRect, CurrentDepth) = (search.Centre, search.Box, search.Depth);
        return true;
    }

    /// <summary>Finds only the depth.</summary>
    public void BobSphereUpdate(short[] depthPixels, int minRange, int maxRange)
    {
        var search = Search(depthPixels, minRange, maxRange, new BlobSearch(SphereTolerance, limitLength));
        if (search.Right >= 0)
            CurrentDepth = search.Depth;
    }

    /// <summary>
    /// BlobSearch is a struct, so Visit changes this method's copy and callers must use the
    /// returned one.
    /// </summary>
    private BlobSearch Search(short[] frame, int minRange, int maxRange, BlobSearch search)
    {
        for (var i = 0; i < frame.Length; i++)
        {
            if (frame[i] > minRange && frame[i] <= maxRange)
                search.Visit(i % Width, i / Width, i, frame[i]);
        }
        return search;
    }
}
