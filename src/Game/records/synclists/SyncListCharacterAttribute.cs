using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterAttribute : SyncList<CharacterAttribute>
{
}
