namespace Engine.Widgets;

/// <summary>What lies outside a band of the sheet pales towards an edge, where nothing is left of it.</summary>
internal readonly record struct EdgeFade(float LowEdge, float Low, float High, float HighEdge)
{
    public static readonly EdgeFade None = new(-1e6f, -1e6f, 1e6f, 1e6f);

    public bool Reaches(float low, float high) => low < Low || high > High;

    public float OpacityAt(float height) =>
        height < Low ? Math.Max(0, (height - LowEdge) / (Low - LowEdge))
        : height > High ? Math.Max(0, (HighEdge - height) / (HighEdge - High))
        : 1;
}
