namespace Torvane;

public partial class CharacterAttribute
{
}
