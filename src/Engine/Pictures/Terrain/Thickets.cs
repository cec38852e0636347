using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Where bushes, low trees and stacks of hay stand. What chance has put into one of them is left out when the land is drawn: all others
/// stay where they are.
/// </summary>
internal sealed class Thickets
{
    private const float Cell = 4;
    private const float Low = 3.4f; // metres: below the boughs of what is higher there is room
    private const float Within = 0.85f; // of half its width: leaves may touch
    private const float Storey = 2; // metres: on the next ledge there is room, too

    private readonly Dictionary<(int, int), List<(Vector3 Place, float Room)>> cells = [];
    private readonly HashSet<PlantPlace> crowded = [];

    public Thickets(Terrain terrain)
    {
        var found = new List<(PlantPlace Plant, float Room, bool IsRooted)>();
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var plants = terrain.plants[i];
            if (!plants.models.Exists(model => IsThick(plants, model)))
                continue;
            foreach (var plant in plants.Grow(terrain, i))
            {
                var (model, half) = (plants.models[plant.Model], plants.models[plant.Model].Mesh.HalfSize * plant.Scale);
                if (IsThick(plants, model) && (plants.trunk == 0 || 2 * half.Y < Low))
                    found.Add((plant, Within * (half.X + half.Z) / 2, plants.trunk > 0));
            }
        }
        // People walk round what has a trunk, so that stays. Of the others the largest does.
        foreach (var (plant, room, isRooted) in found.OrderByDescending(thicket => thicket.IsRooted).ThenByDescending(thicket => thicket.Room))
        {
            if (!isRooted && (Cover(plant.Position) || terrain.IsAtEntrance(new Vector2(plant.Position.X, plant.Position.Z))))
                crowded.Add(plant);
            else
                Add(plant.Position, room);
        }
    }

    /// <summary>Whether a plant without a trunk has no room there.</summary>
    public bool Crowd(Model model, in PlantPlace plant) => model.IsBushy ? crowded.Contains(plant) : Cover(plant.Position);

    private static bool IsThick(TerrainPlants plants, Model model) => plants.trunk > 0 ? !model.Mesh.IsStony : model.IsBushy;

    private bool Cover(Vector3 place)
    {
        if (!cells.TryGetValue((CellOf(place.X), CellOf(place.Z)), out var near))
            return false;
        foreach (var (other, room) in near)
        {
            if (Vector2.DistanceSquared(new(place.X, place.Z), new(other.X, other.Z)) < room * room && Math.Abs(place.Y - other.Y) < Storey)
                return true;
        }
        return false;
    }

    private void Add(Vector3 place, float room)
    {
        for (var x = CellOf(place.X - room); x <= CellOf(place.X + room); x++)
        {
            for (var z = CellOf(place.Z - room); z <= CellOf(place.Z + room); z++)
            {
                if (!cells.TryGetValue((x, z), out var cell))
                    cells[(x, z)] = cell = [];
                cell.Add((place, room));
            }
        }
    }

    private static int CellOf(float along) => (int)MathF.Floor(along / Cell);
}
