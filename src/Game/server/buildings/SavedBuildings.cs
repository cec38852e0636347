namespace Torvane;

/// <summary>Puts what was saved of a map's buildings back into it.</summary>
internal static class SavedBuildings
{
    /// <summary>Buildings of the map that were destroyed stay so: their records take their places.</summary>
    public static void Place(IEnumerable<BuildingSaveData> buildings)
    {
        var ofMap = Scenes.FindAll<BuildingEntity>().ToDictionary(building => building.Id);
        var handlers = GameInstance.ServerBuildingHandlers!;
        var fallen = new HashSet<string>();
        var placed = new List<BuildingEntity>();
        foreach (var saved in buildings)
        {
            if (!saved.IsSceneObject || !ofMap.Remove(saved.Id, out var building))
            {
                // One that was just falling down isn't put up again.
                if (saved.CurrentHp < 1)
                    fallen.Add(saved.Id);
                else if (BaseGameNetworkManager.Singleton!.CreateBuildingEntity(saved, true) is { } made)
                    placed.Add(made);
            }
            else if (saved.CurrentHp < 1)
            {
                building.NetworkDestroy();
                handlers.AddBuilding(saved.Id, saved);
            }
            else
            {
                building.CurrentHp = saved.CurrentHp;
                building.ExtraData = saved.ExtraData;
                handlers.AddBuilding(saved.Id, building);
            }
        }
        foreach (var (id, building) in ofMap)
        {
            building.InitSceneObject();
            handlers.AddBuilding(id, building);
        }
        // It didn't live to take down what stands on it. A parent that is missing for another reason may come back.
        foreach (var building in placed)
        {
            if (fallen.Contains(building.ParentId))
                building.LoseParent();
        }
    }
}
