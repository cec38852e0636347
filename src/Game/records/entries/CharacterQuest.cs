namespace Torvane;

public partial class CharacterQuest
{
}
