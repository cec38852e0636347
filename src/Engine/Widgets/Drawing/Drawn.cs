namespace Engine.Widgets;

/// <summary>How a canvas drew a graphic: with what it got from above, and which part of the list that gave.</summary>
internal readonly record struct Drawn(int Painting, SheetPlace Place, int Part);
