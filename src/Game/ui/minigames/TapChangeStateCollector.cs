namespace Brevant;

/// <summary>A place for what a tap game gathers; it gathers nothing yet.</summary>
public partial class TapChangeStateCollector : Component;
