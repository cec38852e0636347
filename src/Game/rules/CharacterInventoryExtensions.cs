namespace Torvane;

public static partial class CharacterInventoryExtensions
{
}
