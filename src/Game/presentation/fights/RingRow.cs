namespace Torvane;

/// <summary>Corners around a middle.</summary>
/// <param name="Share">Of the way from the middle.</param>
/// <param name="Inset">How far within the edge that way ends on the screen, as a share of the picture's height.</param>
internal readonly record struct RingRow(float Share, float Inset = 0);
