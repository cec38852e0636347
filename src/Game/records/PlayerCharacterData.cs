namespace Torvane;

public partial class PlayerCharacterData : CharacterData, IPlayerCharacterData
{
}
