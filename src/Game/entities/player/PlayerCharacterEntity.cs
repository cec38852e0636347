namespace Torvane;

public partial class PlayerCharacterEntity : BasePlayerCharacterEntity
{
}
