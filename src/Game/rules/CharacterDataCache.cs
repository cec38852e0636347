namespace Torvane;

public partial class CharacterDataCache
{
}
