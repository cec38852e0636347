namespace Torvane;

public partial class CharacterData : ICharacterData
{
}
