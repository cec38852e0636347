namespace Torvane;

public partial interface IPlayerCharacterData : ICharacterData
{
}
