namespace Torvane;

public partial class StorageCharacterItem
{
}
