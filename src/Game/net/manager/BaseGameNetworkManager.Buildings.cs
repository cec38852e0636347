namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    /// <summary>Puts a saved building back into the world.</summary>
    public virtual BuildingEntity? CreateBuildingEntity(BuildingSaveData saveData, bool initialize)
    {
        if (!GameInstance.BuildingEntities.TryGetValue(saveData.EntityId, out var template)
            || Take(template, saveData.Position, saveData.Rotation) is not { } building)
            return null;
        building.Id = saveData.Id;
        building.ParentId = saveData.ParentId;
        building.CurrentHp = saveData.CurrentHp;
        building.RemainsLifeTime = saveData.RemainsLifeTime;
        building.IsLocked = saveData.IsLocked;
        building.LockPassword = saveData.LockPassword;
        building.CreatorId = saveData.CreatorId;
        building.CreatorName = saveData.CreatorName;
        building.ExtraData = saveData.ExtraData;
        Assets.NetworkSpawn(building.Identity);
        ServerBuildingHandlers?.AddBuilding(building.Id, building);
        building.CallAllOnBuildingConstruct();
        return building;
    }

    /// <summary>From the building, when it has gone.</summary>
    public virtual void DestroyBuildingEntity(string id, bool isSceneObject)
    {
        if (!isSceneObject)
            ServerBuildingHandlers?.RemoveBuilding(id);
    }
}
