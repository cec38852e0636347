namespace Torvane;

public partial class UICharacterHotkeys : Component
{
    /// <summary>Whose skill or item the player aims right now: the pointer belongs to it.</summary>
    public static UICharacterHotkey? UsingHotkey { get; set; }
}
