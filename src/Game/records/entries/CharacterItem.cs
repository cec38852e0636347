namespace Torvane;

public partial class CharacterItem
{
}
