/*
 * Keeps upgradable things by id, each with its master data, and shows one object per thing in the
 * place of its slot. InitMasterData has to run before InitData, which links every record to its
 * master and starts loading its object. TryUpgrade raises the level, has Create replace the object
 * and reports the outcome through the two abstract callbacks. Subclasses supply those callbacks
 * and the concrete data types.
 */
using Torvane;

namespace Toolkit;

/// <summary>Things in their places that change their looks with every upgrade.</summary>
public abstract class UpgradableController<tMasterData, tData, tCondition>
    where tMasterData : UpgradableMasterData
    where tData : UpgradableData<tMasterData>
    where tCondition : BaseCondition
{
    protected Dictionary<uint, tMasterData> masterDict = [];
    protected Dictionary<uint, tData> dataDict = [];

    /// <summary>What is shown of each thing.</summary>
    protected Dictionary<uint, GameObject?> objectDict = [];

    /// <summary>Where each slot's thing stands.</summary>
    protected Dictionary<uint, Transform> objectContainer = [];

    /// <summary>
    /// Set once InitData has started all the loads; the objects themselves may still be missing
    /// then.
    /// </summary>
    public bool IsInitialized { get; private set; }

    public abstract void OnUpgradeSuccess(uint id);

    public abstract void OnUpgradeFailed(string message);

    /// <summary>A level without conditions asks for nothing.</summary>
    public virtual bool IsUpgradable(uint id) =>
        dataDict.TryGetValue(id, out var data)
        && data.level <= data.MasterData.maxLevel
        && Array.TrueForAll(data.UpgradeConditions?.ElementAtOrDefault(data.level) ?? [], condition => condition.TryCheckFulfilled());

    /// <summary>Doesn't ask whether it may.</summary>
    public virtual bool TryUpgrade(uint id)
    {
        if (!dataDict.TryGetValue(id, out var data))
        {
            OnUpgradeFailed($"Upgrade id {id} failed: not found id");
            return false;
        }
        // The level is raised first, so that Create asks for the AssetKey at the new level. With
        // maxLevel 3, level 2 becomes 3 and succeeds; level 3 becomes 4, is put back to 3 below
        // and fails.
        if (++data.level <= data.MasterData.maxLevel)
        {
            Create(data);
            OnUpgradeSuccess(id);
            return true;
        }
        data.level = data.MasterData.maxLevel;
        OnUpgradeFailed("Upgrade failed: level is already max.");
        return false;
    }

    /// <summary>
    /// Two masters with one id make ToDictionary throw.
    /// </summary>
    public virtual void InitMasterData(tMasterData[] mastersData) => masterDict = mastersData.ToDictionary(master => master.id);

    /// <summary>The things appear as they are loaded.</summary>
    public virtual void InitData(tData[] data, Dictionary<uint, Transform> objectContainer)
    {
        this.objectContainer = objectContainer;
        objectDict = [];
        dataDict = [];
        foreach (var item in data)
        {
            // Throws if no master has this id, as it does when InitMasterData hasn't run. A
            // repeated item id throws in the Add below.
            item.MasterData = masterDict[item.masterId];
            dataDict.Add(item.id, item);
            Create(item);
        }
        IsInitialized = true;
    }

    public void Create(tData data)
    {
        // An unknown slot throws here, before any loading begins.
        Load(objectContainer[data.slotId]).Forget();

        // The old one stays until the new one is there.
        async Task Load(Transform place)
        {
            var made = await ResourceController.GetAssetAddressable<GameObject>(data.AssetKey, permanent: true);
            // The place may have been destroyed while the asset was loading.
            if (place.GameObject.IsDestroyed)
                return;
            // The old entry has to go first, since Add throws on a key that is present. If the
            // asset wasn't found, the old object still goes and null is stored.
            if (objectDict.Remove(data.id, out var old) && old.Exists())
                old.Destroy();
            objectDict.Add(data.id, made?.Copy(place.GameObject));
        }
    }

    internal bool TryGetData(uint id, out tData? data) => dataDict.TryGetValue(id, out data);
}
