using System.Numerics;

namespace Engine.Pictures;

/// <summary>Plants of one kind that stand near each other, and are drawn at once.</summary>
internal sealed record PlantField(Model Model, List<Planted> Plants);

/// <summary>Where each plant of one line of a terrain stands, to the last root. It is worked out while nobody sees the land yet.</summary>
internal sealed class PlantFields(GroundMap map, TerrainPlants plants)
{
    private const float SmallWidth = 16;
    private const float TreeWidth = 8; // they turn finer and coarser one field after the other
    private const float Heart = 0.35f; // of its half width, from where it spreads its leaves

    private readonly Terrain terrain = map.Terrain;

    public List<PlantField> Make(int seed)
    {
        var isSmall = plants.IsSmall;
        var width = isSmall ? SmallWidth : TreeWidth;
        var fields = new Dictionary<(int, int, int), PlantField>();
        var poses = new PlantPoses(terrain, plants);
        var kinds = plants.models.ConvertAll(model => (Model: model, model.Mesh));
        foreach (var grown in plants.Grow(terrain, seed))
        {
            if (plants.trunk == 0 && plants.beside != PlantCompany.Edges && kinds[grown.Model].Mesh is { Sway: > 0 } leaves
                && (terrain.LowThings.Cover(grown.Position, Heart * Math.Min(leaves.HalfSize.X, leaves.HalfSize.Z) * grown.Scale) || terrain.Thickets.Crowd(kinds[grown.Model].Model, grown)) || poses.Find(grown) is not var (place, stand, rise))
                continue;
            var (model, mesh) = kinds[place.Model];
            var key = (place.Model, (int)MathF.Floor(place.Position.X / width), (int)MathF.Floor(place.Position.Z / width));
            if (!fields.TryGetValue(key, out var field))
                fields[key] = field = new(model, []);
            var shade = 0.92f + place.Yaw % 16 / 100;
            var tint = isSmall ? new Colour(shade, shade, shade) : place.Tint(mesh.IsStony) * place.Hue(model.hues);
            if (mesh.IsStony)
                tint *= terrain.StoneTintAt(new Vector2(place.Position.X, place.Position.Z));
            field.Plants.Add(new(stand, tint, rise, mesh.IsStony ? 0 : plants.beside == PlantCompany.Edges ? Planted.Hanging : map.BarenessAround(new Vector2(place.Position.X, place.Position.Z))));
        }
        return [.. fields.Values];
    }
}
