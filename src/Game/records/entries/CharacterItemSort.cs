namespace Torvane;

public partial class CharacterItemSort
{
}
