namespace Torvane;

public partial class CharacterHotkey
{
}
