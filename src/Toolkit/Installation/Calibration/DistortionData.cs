namespace Toolkit;

/// <summary>Maps a region with four corners in a sensor's frame to a rectangular grid, whose first row lies at the bottom.</summary>
public class DistortionData
{
    /// <summary>Of each cell of the grid, which sample it takes.</summary>
    public int[]? distortionIndices;

    /// <summary>All samples that are taken.</summary>
    public HashSet<int> AreaOfInterest = [];

    public Vector2 TL;
    public Vector2 TR;
    public Vector2 BL;
    public Vector2 BR;
    public int Width;
    public int Height;

    public int TotalBuffer => distortionIndices?.Length ?? 0;

    /// <summary>The grid needs at least two rows and two columns.</summary>
    public void Init(int sourceWidth, int desTextureWidth, int desTextureHeight, Vector2 tl, Vector2 tr, Vector2 bl, Vector2 br)
    {
        (Width, Height, TL, TR, BL, BR) = (desTextureWidth, desTextureHeight, tl, tr, bl, br);
        distortionIndices = new int[Width * Height];
        for (var row = 0; row < Height; row++)
        {
            var left = Truncate(bl + (tl - bl) / (Height - 1) * row);
            var right = Truncate(br + (tr - br) / (Height - 1) * row);
            for (var column = 0; column < Width; column++)
            {
                var place = left + (right - left) / (Width - 1) * column;
                distortionIndices[row * Width + column] = (int)place.X + sourceWidth * (int)place.Y;
            }
        }
        AreaOfInterest = [.. distortionIndices];
    }

    public int[]? GetDistortIndices() => distortionIndices;

    public int GetDistortIndex(int index)
    {
        if (distortionIndices is null)
        {
            Log.Error("distortionIndices is null.");
            return 0;
        }
        if (index >= 0 && index < TotalBuffer)
            return distortionIndices[index];
        Log.Error($"distortionIndices overflow: {index}/{TotalBuffer}.");
        return 0;
    }

    public int GetDistortIndex(int x, int y) => GetDistortIndex(x + y * Width);

    /// <summary>The first cell that takes this sample, or -1.</summary>
    public int GetIndex(int distortIndex) => Array.IndexOf(distortionIndices ?? [], distortIndex);

    private static Vector2 Truncate(Vector2 point) => new(MathF.Truncate(point.X), MathF.Truncate(point.Y));
}
