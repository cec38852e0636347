/*
 * Adds stats to an owned stack; they're null until something fills them.
 */
namespace Toolkit;

[Serializable]
public class BaseEquipmentData<tMasterData, tCharacterStats> : BaseItemData<tMasterData>
    where tMasterData : BaseItemMasterData
    where tCharacterStats : BaseCharacterStats
{
    public tCharacterStats stats = null!;
}
