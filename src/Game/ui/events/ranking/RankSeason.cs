namespace Torvane;

/// <summary>The best of a season, and the place of whoever asked; below 1 he has none.</summary>
internal readonly record struct RankSeason<TRow>(TRow[]? Rows, int Rating, TRow? Own);
