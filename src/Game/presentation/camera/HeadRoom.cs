namespace Torvane;

/// <summary>Where the heads of those who talk are to be seen.</summary>
/// <param name="Place">In pixels from the middle of the screen.</param>
/// <param name="Width">How many pixels are free there, or nothing if it is enough anyway.</param>
public readonly record struct HeadRoom(Vector2 Place, float? Width = null);
