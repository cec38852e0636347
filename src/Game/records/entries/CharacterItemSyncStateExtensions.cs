namespace Torvane;

public static partial class CharacterItemSyncStateExtensions
{
}
