namespace Torvane;

/// <summary>Shows one of the player's things, and nothing once it was closed.</summary>
public partial class UIAdvanceItem : UIBaseOwningCharacterItem
{
    protected override void ShowWork() { }
}
