namespace Torvane;

public partial struct CharacterDataFloat32
{
}
