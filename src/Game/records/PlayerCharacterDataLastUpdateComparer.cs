namespace Torvane;

public partial class PlayerCharacterDataLastUpdateComparer
{
}
