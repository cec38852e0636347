namespace Torvane;

public partial struct CharacterDataBoolean
{
}
