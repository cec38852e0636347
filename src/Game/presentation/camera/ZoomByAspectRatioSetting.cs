namespace Torvane;

/// <summary>How far the camera stands back on a screen of this shape.</summary>
public struct ZoomByAspectRatioSetting(int width, int height, float zoomDistance) : IComparable<ZoomByAspectRatioSetting>, IComparable
{
    public int width = width;
    public int height = height;
    public float zoomDistance = zoomDistance;

    public readonly float Aspect => (float)width / height;

    public readonly int CompareTo(ZoomByAspectRatioSetting other) => Aspect.CompareTo(other.Aspect);

    public readonly int CompareTo(object? other) => other is ZoomByAspectRatioSetting setting ? CompareTo(setting) : 0;
}
