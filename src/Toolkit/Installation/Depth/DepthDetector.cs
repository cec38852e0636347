using Engine.Pictures;
using Point = System.Drawing.Point;
using Rectangle = System.Drawing.Rectangle;

namespace Toolkit;

/// <summary>
/// Finds the nearest thing in the frames of a depth sensor. A frame has its samples row by row; after
/// <see cref="BobAreaUpdate"/> the fields tell what was found last.
/// </summary>
public abstract class DepthDetector
{
    protected const int Deepest = 10000;

    /// <summary>The present frame; it stays the caller's.</summary>
    public ushort[] DepthBuffer = [];

    public Rectangle DepthRect;
    public Texture? DepthTexture;

    /// <summary>Only what lies inside its area counts.</summary>
    public DistortionData? DistortData;

    /// <summary>In the order in which they were found.</summary>
    public List<Point> CoordinateList = [];

    public HashSet<int> TheIndices = [];
    public Vector2 Center;
    public int Width;
    public int Height;
    public int CurrentDepth;
    public bool HasBlob;

    protected Colour[] depthTextureBuffer = [];
    protected DepthDetectionType type;

    /// <summary>How much the depth of one thing may vary.</summary>
    protected float depthRange;

    /// <summary>Pixels between parts of one thing.</summary>
    protected int limitLength;

    public void OnDepthUpdate(ushort[] depthBuffer, int width, int height) => (DepthBuffer, Width, Height) = (depthBuffer, width, height);

    public void EnsureBuffers(int width, int height)
    {
        if (width != Width || height != Height)
            OnDepthUpdate(new ushort[width * height], width, height);
    }

    /// <summary>Samples deeper than the first range and not deeper than the second count.</summary>
    public bool BobAreaUpdate(int minRange, int maxRange)
    {
        HasBlob = false;
        return type is DepthDetectionType.Nearest or DepthDetectionType.Farest && DetectRangeProcess(minRange, maxRange);
    }

    public bool DetectRangeProcess(int minRange, int maxRange)
    {
        CoordinateList.Clear();
        TheIndices.Clear();
        var search = new BlobSearch(depthRange, limitLength, CoordinateList, TheIndices);
        for (var i = 0; i < DepthBuffer.Length; i++)
        {
            int depth = DepthBuffer[i];
            if (depth > minRange && depth <= maxRange && IsWanted(i, depth, withFocus: true) && TryValue(i, ref depth))
                search.Visit(i % Width, i / Width, i, depth);
        }
        if (search.Right < 1 || CoordinateList.Count == 0)
            return false;
        (Center, DepthRect, CurrentDepth) = (search.Centre, search.Box, search.Depth);
        return HasBlob = true;
    }

    /// <summary>Finds only the depth.</summary>
    public void BobSphereUpdate(ushort[] depthPixels, int minRange, int maxRange)
    {
        var search = new BlobSearch(depthRange, limitLength);
        for (var i = 0; i < depthPixels.Length; i++)
        {
            int depth = depthPixels[i];
            if (depth > minRange && depth <= maxRange && IsWanted(i, depth, withFocus: false))
                search.Visit(i % Width, i / Width, i, depth);
        }
        if (search.Right >= 0)
            CurrentDepth = search.Depth;
    }

    public void MapDepthToTexture(int minRange, int maxRange)
    {
        EnsureTexture();
        for (var i = 0; i < depthTextureBuffer.Length; i++)
        {
            var depth = DepthBuffer[i];
            depthTextureBuffer[i] = depth > minRange && depth <= maxRange ? ColourOf(i, depth) : default;
        }
        DepthTexture!.SetColours(depthTextureBuffer);
    }

    /// <summary>Shows what was found.</summary>
    public void MapFocusDepthToTexture(int minRange, int maxRange)
    {
        EnsureTexture();
        Array.Clear(depthTextureBuffer);
        foreach (var point in CoordinateList)
            depthTextureBuffer[point.X + Width * point.Y] = Colour.White;
        DepthTexture!.SetColours(depthTextureBuffer);
    }

    public void EnsureTexture()
    {
        if (DepthTexture is { } texture && texture.Width == Width && texture.Height == Height)
            return;
        DepthTexture = new Texture(Width, Height);
        depthTextureBuffer = new Colour[Width * Height];
    }

    protected static Colour Grey(int depth)
    {
        var shade = 1 - depth / (float)Deepest;
        return new Colour(shade, shade, shade);
    }

    protected void Prepare(int width, int height, DepthDetectionType type, float depthRange, int limitLength)
    {
        OnDepthUpdate(new ushort[width * height], width, height);
        (CoordinateList, TheIndices) = ([], []);
        (this.type, this.depthRange, this.limitLength) = (type, depthRange, limitLength);
    }

    protected virtual bool IsWanted(int index, int depth, bool withFocus) => DistortData?.AreaOfInterest.Contains(index) != false;

    /// <summary>Turns a depth into the value of which the smallest is looked for.</summary>
    protected virtual bool TryValue(int index, ref int depth) => true;

    protected virtual Colour ColourOf(int index, int depth) => Grey(depth);
}
