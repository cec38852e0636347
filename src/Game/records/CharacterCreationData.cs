namespace Torvane;

public partial class CharacterCreationData
{
}
