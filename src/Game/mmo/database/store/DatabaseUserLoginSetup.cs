namespace Torvane;

/// <summary>Stands beside every database; an object has one at most.</summary>
public partial class DatabaseUserLoginSetup : Component;
