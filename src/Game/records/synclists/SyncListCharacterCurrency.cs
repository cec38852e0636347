namespace Torvane;

public partial class SyncListCharacterCurrency
{
}
