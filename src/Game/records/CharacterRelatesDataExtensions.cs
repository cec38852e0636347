namespace Torvane;

public static partial class CharacterRelatesDataExtensions
{
}
