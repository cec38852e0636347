/*
 * Gives costume stacks a base type, adding nothing to BaseItemData.
 */
namespace Toolkit;

[Serializable]
public abstract class BaseCostumeData<T> : BaseItemData<T> where T : BaseItemMasterData;
