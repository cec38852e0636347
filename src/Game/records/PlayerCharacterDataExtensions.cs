namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
}
