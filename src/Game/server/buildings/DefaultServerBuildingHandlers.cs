/*
 * Keeps the map's buildings in one table by id and answers lookups and counts from it.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>The buildings of the map: those that stand, and records of the map's own that players destroyed.</summary>
public partial class DefaultServerBuildingHandlers : Component, IServerBuildingHandlers
{
    /// <summary>
    /// Static, so every instance of this component shares the same buildings, and ClearBuildings
    /// empties the table for all of them.
    /// </summary>
    public static readonly Dictionary<string, IBuildingSaveData> BuildingEntities = [];

    public int BuildingsCount => BuildingEntities.Count;

    /// <summary>
    /// Returns a snapshot, so callers can add or remove buildings while looping over it.
    /// </summary>
    public IEnumerable<IBuildingSaveData> GetBuildings() => BuildingEntities.Values.ToArray();

    public bool TryGetBuilding(string id, [NotNullWhen(true)] out IBuildingSaveData? building) => BuildingEntities.TryGetValue(id, out building);

    /// <summary>
    /// An id already in use keeps its building, and the result is false.
    /// </summary>
    public bool AddBuilding(string id, IBuildingSaveData building) => BuildingEntities.TryAdd(id, building);

    public bool RemoveBuilding(string id) => BuildingEntities.Remove(id);

    public void ClearBuildings() => BuildingEntities.Clear();

    public int CountPlayerBuildings(string characterId, int entityId) =>
        BuildingEntities.Values.Count(building => building.CreatorId == characterId && building.EntityId == entityId);
}
