using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterQuest : SyncList<CharacterQuest>
{
}
