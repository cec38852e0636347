using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterHotkey : SyncList<CharacterHotkey>
{
}
