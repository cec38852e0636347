using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterCurrency : SyncList<CharacterCurrency>
{
}
