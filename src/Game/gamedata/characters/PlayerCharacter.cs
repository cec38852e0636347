namespace Torvane;

public partial class PlayerCharacter : BaseCharacter
{
}
