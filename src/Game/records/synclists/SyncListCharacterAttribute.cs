namespace Torvane;

public partial class SyncListCharacterAttribute
{
}
