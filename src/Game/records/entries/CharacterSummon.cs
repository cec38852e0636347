namespace Torvane;

public partial class CharacterSummon
{
}
