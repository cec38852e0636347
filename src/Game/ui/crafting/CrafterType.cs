namespace Torvane;

public enum CrafterType : byte
{
    /// <summary>What the player's own skills make.</summary>
    Character = 0,
    Npc = 1,
    Workbench = 2,
}
