namespace Torvane;

public partial struct CharacterDataInt32
{
}
