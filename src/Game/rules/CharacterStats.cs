namespace Torvane;

public partial struct CharacterStats
{
}
