/*
 * Pairs a monster with a position for BaseMapInfo's MonsterCharacterDatas.
 */
namespace Torvane;

public partial struct MonsterCharacterData
{
    public MonsterCharacter? monster;
    public Vector3 position;
}
