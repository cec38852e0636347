namespace Torvane;

public partial class MonsterCharacterEntity : BaseMonsterCharacterEntity
{
}
