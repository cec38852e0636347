using Engine.Net;

namespace Torvane;

public partial class SyncListCharacterDataFloat32 : SyncList<CharacterDataFloat32>
{
}
