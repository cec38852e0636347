namespace Torvane;

public partial class CharacterCurrency
{
}
