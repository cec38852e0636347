using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterItem : SyncList<CharacterItem>
{
}
