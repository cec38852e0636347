namespace Torvane;

/// <summary>What the surroundings of this window's player have to know of his fight.</summary>
internal static class PlayersFight
{
    /// <summary>Where he fights, told by whoever steers him.</summary>
    public static Vector3? Place { get; set; }
}
