using System.Numerics;

namespace Engine.Pictures;

/// <summary>Plants of one kind that stand near each other, and are drawn at once.</summary>
internal sealed record PlantField(Model Model, List<(Matrix4x4 Place, Colour Tint, Vector2 Rise)> Plants);

/// <summary>Where each plant of one line of a terrain stands, to the last root. It is worked out while nobody sees the land yet.</summary>
internal sealed class PlantFields(Terrain terrain, TerrainPlants plants, LowThings lowThings)
{
    private const float SmallWidth = 16;
    private const float TreeWidth = 8; // they turn finer and coarser one field after the other

    public List<PlantField> Make(int seed)
    {
        var isSmall = plants.IsSmall;
        var width = isSmall ? SmallWidth : TreeWidth;
        var fields = new Dictionary<(int, int, int), PlantField>();
        var kinds = plants.models.ConvertAll(model => (model, model.Mesh, model.HasRoots,
            Foot: model.Mesh.IsStony || !isSmall && (model.HasRoots || model.Mesh.Sway == 0) ? new BuriedFoot(model.Mesh) : null));
        foreach (var grown in plants.Grow(terrain, seed))
        {
            if (plants.trunk == 0 && kinds[grown.Model].Mesh.Sway > 0 && lowThings.Cover(grown.Position) || StandOnRocks(grown) is not { } place)
                continue;
            var (model, mesh, hasRoots, foot) = kinds[place.Model];
            var key = (place.Model, (int)MathF.Floor(place.Position.X / width), (int)MathF.Floor(place.Position.Z / width));
            if (!fields.TryGetValue(key, out var field))
                fields[key] = field = new(model, []);
            var shade = 0.92f + place.Yaw % 16 / 100;
            var (stand, tint) = isSmall ? (place.StandStraight(), new Colour(shade, shade, shade)) : (place.Stand(), place.Tint(mesh.IsStony));
            if (mesh.IsStony)
                tint *= terrain.StoneTintAt(new Vector2(place.Position.X, place.Position.Z));
            var liesFlat = LiesFlat(mesh) || mesh.IsStony && plants.trunk == 0;
            if (liesFlat)
                stand = LieOnGround(stand);
            // The slope below a rock is none of what stands on it.
            var isOnRock = plants.beside == PlantCompany.Ledges || place != grown;
            var rise = !isSmall && hasRoots && !isOnRock && !liesFlat ? RiseAt(place.Position) : default;
            if (!isOnRock && foot is not null)
                stand.M42 -= foot.FindGap(terrain, stand, rise);
            field.Plants.Add((stand, tint, rise));
        }
        return [.. fields.Values];
    }

    private Vector2 RiseAt(Vector3 place)
    {
        var normal = terrain.NormalAt(place.X, place.Z);
        return new Vector2(normal.X, normal.Z) / -normal.Y;
    }

    // Coals, bones and fallen trunks: over a slope one side of them would hover. So would small stones, which people walk over.
    private static bool LiesFlat(Mesh mesh) => mesh.HalfSize.Y < 0.45f * Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z);

    private Matrix4x4 LieOnGround(Matrix4x4 stand)
    {
        var place = stand.Translation;
        var normal = terrain.NormalAt(place.X, place.Z);
        var axis = new Vector3(normal.Z, 0, -normal.X);
        if (axis.LengthSquared() < 1e-6f)
            return stand;
        stand.Translation = Vector3.Zero;
        stand *= Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Min(normal.Y, 1)));
        stand.Translation = place;
        return stand;
    }

    // What a buttress covers grows on top of it, unless that would be at its edge. A boulder up there would look balanced.
    private PlantPlace? StandOnRocks(PlantPlace plant)
    {
        const float sunk = 0.2f, deepest = 0.8f;
        var place = new Vector2(plant.Position.X, plant.Position.Z);
        if (terrain.RockTops.HeightAt(place) is not { } top || top < plant.Position.Y + sunk * 1.5f)
            return plant;
        var isBoulder = plants.trunk > 0 && plants.tag != "Tree";
        if (isBoulder || plants.models[plant.Model].Mesh.IsStony || terrain.MayHaveSnow(top))
            return null;
        var room = Math.Min(0.5f + 0.5f * plants.models[plant.Model].Mesh.Radius * plant.Scale, 1.2f);
        for (var i = 0; i < 6; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
            if (!(terrain.RockTops.HeightAt(place + new Vector2(sin, cos) * room) > top - deepest * room))
                return null;
        }
        return terrain.RockTops.ShowsFoot(place, Vector2.Normalize(terrain.middle - place), top - sunk)
            ? plant with { Position = plant.Position with { Y = top - sunk } }
            : null;
    }
}
