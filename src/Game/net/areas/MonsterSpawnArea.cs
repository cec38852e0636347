namespace Torvane;

public partial class MonsterSpawnArea : GameSpawnArea<BaseMonsterCharacterEntity>
{
}
