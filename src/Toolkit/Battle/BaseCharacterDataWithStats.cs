/*
 * Adds the stats from which a battle unit clones its own.
 */
namespace Toolkit;

[Serializable]
public abstract class BaseCharacterDataWithStats<tCharacterStats> : BaseCharacterData where tCharacterStats : BaseCharacterStats
{
    public tCharacterStats stats = null!;
}
