namespace Toolkit;

/// <summary>The player's own flat character.</summary>
public class Player2dController : Base2DCharacterMoveController;
