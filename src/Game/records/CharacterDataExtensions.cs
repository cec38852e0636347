namespace Torvane;

public static partial class CharacterDataExtensions
{
}
