namespace Torvane;

public partial class CharacterBuff
{
}
