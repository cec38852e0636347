namespace Torvane;

public partial class SyncListCharacterItem
{
}
