/*
 * Adds a typed lookup of buildings.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

public static partial class ServerBuildingHandlersExtensions
{
    /// <summary>Finds buildings that stand.</summary>
    public static bool TryGetBuilding<T>(this IServerBuildingHandlers? handlers, string id, [NotNullWhen(true)] out T? building) where T : BuildingEntity
    {
        // Null handlers, an unknown id and a building of another type all end as null here.
        building = handlers?.TryGetBuilding(id, out var found) == true ? found as T : null;
        return building.Exists();
    }
}
