/*
 * Keeps the buildings by their string id, for looking up, adding, removing and counting.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>What players have built on this map.</summary>
public partial interface IServerBuildingHandlers
{
    int BuildingsCount { get; }

    IEnumerable<IBuildingSaveData> GetBuildings();

    /// <summary>
    /// The building may be used only after true; with false it can be null.
    /// </summary>
    bool TryGetBuilding(string id, [NotNullWhen(true)] out IBuildingSaveData? building);

    bool AddBuilding(string id, IBuildingSaveData building);

    bool RemoveBuilding(string id);

    void ClearBuildings();

    int CountPlayerBuildings(string characterId, int entityId);
}
