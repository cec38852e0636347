namespace Torvane;

/// <summary>The place for the game's own commands; it knows none yet.</summary>
public class GMCommands : DefaultGMCommands;
