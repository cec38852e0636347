/*
 * Adds a model type to the master data of an item.
 */
namespace Toolkit;

[Serializable]
public class BaseCostumeMasterData : BaseItemMasterData
{
    public uint modelType;
}
