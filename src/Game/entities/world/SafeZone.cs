using Torvane;

namespace Brevant;

/// <summary>What some maps call a <see cref="SafeArea"/>.</summary>
public partial class SafeZone : SafeArea;
