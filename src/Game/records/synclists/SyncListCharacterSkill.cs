using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterSkill : SyncList<CharacterSkill>
{
}
