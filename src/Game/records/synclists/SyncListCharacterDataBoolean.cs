using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterDataBoolean : SyncList<CharacterDataBoolean>
{
}
