namespace Engine.Widgets;

/// <summary>What a rectangle asks of a layout group: no less than, if possible, and which share of what is left.</summary>
public readonly record struct SizeWish(float Least, float Preferred, float Growth);
