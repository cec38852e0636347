namespace Brevant;

/// <summary>Tips about what is in here stand beside it or above it.</summary>
public sealed class TipArea : Component;
