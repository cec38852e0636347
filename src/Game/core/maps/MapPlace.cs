namespace Torvane;

/// <summary>What a part of a map is called, or something that stands there.</summary>
public partial struct MapPlace
{
    /// <summary>Of the studio's texts.</summary>
    public string key;

    /// <summary>East and north.</summary>
    public Vector2 at;
    public bool isRegion;

    /// <summary>Where whoever is sent there arrives: before its door or its people, not on top of it.</summary>
    public Vector2 arrival;

    /// <summary>If it stands in a lake: where whoever swims already comes ashore.</summary>
    public Vector2 landing;

    public readonly Vector2 Goal => isRegion ? at : arrival;
}
