namespace Torvane;

public partial class UICharacterHotkey : Component
{
}
