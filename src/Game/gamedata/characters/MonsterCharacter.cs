namespace Torvane;

public partial class MonsterCharacter : BaseCharacter
{
}
