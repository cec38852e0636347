namespace Toolkit;

/// <summary>The base of a game's player components.</summary>
public abstract class BasePlayerController : Component;
