namespace Torvane;

public partial class SyncListCharacterHotkey
{
}
