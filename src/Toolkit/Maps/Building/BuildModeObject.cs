namespace Toolkit;

/// <summary>Marks what can be built.</summary>
public class BuildModeObject;
