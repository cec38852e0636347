using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterDataInt32 : SyncList<CharacterDataInt32>
{
}
