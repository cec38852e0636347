namespace Torvane;

/// <summary>Where a shot met something, for when its tracer gets there.</summary>
public readonly record struct ImpactEffectPlayingData(string Tag, Vector3 Point, Vector3 Normal);
