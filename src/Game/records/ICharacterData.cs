namespace Torvane;

public partial interface ICharacterData
{
}
