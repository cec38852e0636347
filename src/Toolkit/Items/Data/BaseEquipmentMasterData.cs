/*
 * Adds a model type and stats to an item's master data.
 */
namespace Toolkit;

[Serializable]
public class BaseEquipmentMasterData<tCharacterStats> : BaseItemMasterData where tCharacterStats : BaseCharacterStats
{
    public uint modelType;
    public tCharacterStats stats = null!;
}
