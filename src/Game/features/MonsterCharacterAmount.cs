/*
 * Pairs a monster with a count; Quest's objectives leave out pairs without a monster or with less
 * than 1.
 */
namespace Torvane;

public partial struct MonsterCharacterAmount
{
    public MonsterCharacter? monster;
    public int amount;
}
