using System.Numerics;

namespace Engine.Pictures;

/// <param name="Rise">Of the ground below its roots, which follow it.</param>
internal readonly record struct PlantPose(PlantPlace Place, Matrix4x4 Stand, Vector2 Rise);

/// <summary>How the plants and stones of one line stand on their land: they are drawn and solid in the same place.</summary>
internal sealed class PlantPoses
{
    private const float Narrow = 1.2f;
    private const float LeastRooted = 0.1f; // metres deep in its rock
    private const float Overhang = 0.2f; // metres over the brink of a hill
    private const float OverhangOfBush = 0.12f; // its lowest leaves are above its root
    private const float LeastShown = 0.4f; // of a stone's height
    private const float LeastOfBody = 0.6f; // seen from above, of what would show on level ground
    private const float LeastOfBedrock = 0.32f; // on steep slopes most of it is in the hill
    private const float Deep = 1; // metres below its own ground
    private const float RiseOfStones = 0.6f; // of the slope's: with all of it a ledge would be a board on the turf
    private const float SteepestStone = 0.8f; // metres up for each ahead
    private const float DeeperOnSteep = 0.3f; // of it: a stone that only lies there would have rolled on
    private const float MostBend = 0.4f; // metres, of the ground below small stones
    private const float FromWays = 6; // metres: the camera stands behind whoever walks
    private const float Sloping = 0.96f;
    private const float Leaning = 0.985f;
    private const float SteepestBed = 0.79f; // as upright: from a steeper bank whatever is large would have rolled
    private const float Pebble = 0.2f;
    private const float Knee = 0.42f; // metres
    private const float Ankle = 0.22f;
    private const float Gentle = 0.85f; // how upright the ground is
    private const float Steep = 0.68f;
    private const float SteepestBush = 0.8f; // metres up for each ahead: out of a steeper hill only scraps of its leaves would look, and ferns would stand out into the air
    private const float SteepestTwigs = 0.35f; // the hill would hide the stems above their root, and leave loose tips
    private const float WideTwigs = 0.8f; // half of it, in metres

    private readonly Terrain terrain;
    private readonly TerrainPlants plants;
    private readonly List<Kind> kinds;

    public PlantPoses(Terrain terrain, TerrainPlants plants)
    {
        (this.terrain, this.plants) = (terrain, plants);
        kinds = plants.models.ConvertAll(model => new Kind(model.Mesh, model.HasRoots,
            model.Mesh.IsStony || !plants.IsSmall && (model.HasRoots || model.Mesh.Sway == 0) ? new BuriedFoot(model.Mesh) : null,
            IsMostlyStone(model.Mesh) ? new MeshTops(model.Mesh) : null,
            plants.trunk > 0 ? float.MaxValue
            : model.IsBushy || model.AllShapes.Any(shape => shape.kind == ShapeKind.Fronds) ? SteepestBush
            : model.Mesh.HalfSize.X > WideTwigs ? SteepestTwigs
            : float.MaxValue));
    }

    /// <summary>Nothing for what would stick out of a rock or a wall or stand on one that isn't drawn, nor for a stone that the ground has nearly swallowed or that hangs over a brink or in a cleft.</summary>
    public PlantPose? Find(in PlantPlace grown)
    {
        if (plants.beside == PlantCompany.Edges)
            return new(grown, grown.Hang(), default);
        if (plants.beside == PlantCompany.BrokenFeet)
            return new(grown, grown.StandStraight(), default);
        if (StandOnRocks(grown) is not { } plant || plant == grown && KeepsOffWalls && terrain.Crags.IsWall(grown.Position))
            return null;
        var (mesh, hasRoots, _, tops, steepest) = kinds[plant.Model];
        if (plants.isBedrock && !plants.isLandmark && IsBesideWay(new Footprint(plant, mesh)))
            return null;
        var stand = plants.IsSmall ? plant.StandStraight() : plant.Stand(plants.inGroups);
        if (IsSteppedOver(mesh))
            stand = Lower(stand, mesh, IsDeepSlab(mesh) ? HighestSlab(plant.Position) : Knee);
        // On its lowest corner a level stone would seem to stand on its tip. Where one hardly sees that, what is solid keeps out of straight ways.
        var liesFlat = LiesFlat(mesh) || mesh.IsStony && !plants.isLandmark
            && (plants.trunk == 0 || plants.beside == PlantCompany.Hillsides || terrain.NormalAt(plant.Position.X, plant.Position.Z, Narrow).Y < Leaning);
        if (liesFlat)
            stand = LieOnGround(stand, Math.Min(mesh.HalfSize.X, mesh.HalfSize.Z) * plant.Scale, tops is not null);
        var isMat = liesFlat && plants.IsSmall && mesh.Sway > 0;
        if (isMat && !LieOnTop(ref stand, mesh))
            return null;
        // At the foot of a wall half of them would stick in it like raisins.
        if (liesFlat && plants.IsSmall && mesh.IsStony && !IsDeepSlab(mesh) && FindBend(stand, mesh) is var bend && bend.Highest - bend.Lowest > MostBend)
            return null;
        // The slope below a rock is none of what stands on it.
        var isOnRock = plants.beside == PlantCompany.Ledges || plant != grown;
        if (isOnRock && !(terrain.DrawnTops.HeightAt(new Vector2(plant.Position.X, plant.Position.Z)) > plant.Position.Y + LeastRooted))
            return null;
        var follows = plants.IsSmall || plants.trunk == 0 ? mesh.Sway > 0 : hasRoots; // each stalk stands on the slope, or half of a tuft or a bush would hang over it
        var rise = follows && !isOnRock && !liesFlat ? RiseAt(plant.Position, plants.IsSmall || hasRoots ? 0 : Math.Min(mesh.HalfSize.X, mesh.HalfSize.Z) * plant.Scale) : default;
        if (rise.Length() > steepest || follows && !isOnRock && !plants.IsSmall && plants.trunk == 0 && HangsOver(stand, rise, Math.Min(mesh.HalfSize.X, mesh.HalfSize.Z) * plant.Scale))
            return null;
        return isOnRock || SettleInGround(plant, ref stand, rise) ? new(plant, stand, rise) : null;
    }

    // On a knoll the ground falls away on all sides, and no slope that a bush follows fits it.
    private bool HangsOver(in Matrix4x4 stand, Vector2 rise, float reach)
    {
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            var way = new Vector2(sin, cos) * reach;
            if (stand.M42 + Vector2.Dot(rise, way) - terrain.HeightAt(stand.M41 + way.X, stand.M43 + way.Y) > OverhangOfBush)
                return true;
        }
        return false;
    }

    // False for what can't stand there.
    private bool SettleInGround(PlantPlace plant, ref Matrix4x4 stand, Vector2 rise)
    {
        var (mesh, _, foot, tops, _) = kinds[plant.Model];
        var upright = mesh.IsStony ? terrain.NormalAt(plant.Position.X, plant.Position.Z, Narrow).Y : 1;
        if (mesh.HalfSize.Y * plant.Scale > Pebble && upright < SteepestBed)
            return false;
        if (foot is not null)
            stand.M42 -= foot.FindGap(terrain, stand, rise);
        if (plants.isBedrock)
        {
            if (foot is not null)
                stand.M42 -= foot.FindGap(terrain, stand, rise); // it may lie deeper in its hill than a stone in the turf
            Uncover(tops!, mesh, foot, ref stand);
        }
        else if (mesh.IsStony && !IsDeepSlab(mesh))
        {
            stand.M42 -= DeeperOnSteep * Numbers.Smooth(Gentle, Steep, upright) * (mesh.Centre.Y + mesh.HalfSize.Y) * stand.M22;
        }
        if (IsSteppedOver(mesh))
            stand.M42 -= Math.Max(HeightOver(mesh, stand) - Knee, 0);
        if (tops is not null && !ShowsBody(tops, mesh, stand, plants.isBedrock ? LeastOfBedrock : LeastOfBody))
            return false;
        return !mesh.IsStony
            || foot!.FindGap(terrain, stand, rise) <= Overhang && (plants.isBedrock || !IsSwallowed(mesh, stand) && !terrain.Clefts.Has(plant.Position));
    }

    // It would fill the picture of whoever walks past. On a slope it belongs to the hill.
    private bool IsBesideWay(Footprint rock)
    {
        if (terrain.NormalAt(rock.Middle.X, rock.Middle.Y, Narrow).Y < Sloping)
            return false;
        for (var i = 0; i < 9; i++)
        {
            var place = rock.At(new Vector2(i % 3 - 1, i / 3 - 1));
            if (terrain.Ways.Exists(way => way.IsWithin(place, way.radius + FromWays)))
                return true;
        }
        return false;
    }

    // What is drawn there has other ledges than the ground, so that a tree would hang in the air. Bedrock is a part of them.
    private bool KeepsOffWalls => !plants.isBedrock && plants.beside is not (PlantCompany.Hillsides or PlantCompany.Ledges);

    // Only its tip would be left, like torn paper on the ground.
    private bool IsSwallowed(Mesh mesh, Matrix4x4 stand)
    {
        var (place, height) = (stand.Translation, (mesh.Centre.Y + mesh.HalfSize.Y) * stand.M22);
        return place.Y + height - terrain.HeightAt(place.X, place.Z) < LeastShown * height || HeightOver(mesh, stand) < LeastShown * height;
    }

    // Only so far that one sees ledges: whole, it would be a heap of boulders on each hill. And never until one sees its underside.
    private void Uncover(MeshTops tops, Mesh mesh, BuriedFoot? foot, ref Matrix4x4 stand)
    {
        const float step = 0.12f; // metres
        for (var i = 0; i < 10 && (IsSwallowed(mesh, stand) || !ShowsBody(tops, mesh, stand, LeastOfBody)); i++)
        {
            stand.M42 += step * stand.M22;
            if (foot?.FindGap(terrain, stand, default) > 0)
            {
                stand.M42 -= step * stand.M22;
                return;
            }
        }
    }

    // A few corners of one stone would look like splinters, each for itself.
    private bool ShowsBody(MeshTops tops, Mesh mesh, Matrix4x4 stand, float least)
    {
        const int across = 9;
        const float seen = 0.05f; // metres
        var (body, shown) = (0, 0);
        for (var i = 0; i < across * across; i++)
        {
            var (x, z) = (mesh.Centre.X + mesh.HalfSize.X * ((i % across + 0.5f) * 2 / across - 1), mesh.Centre.Z + mesh.HalfSize.Z * ((i / across + 0.5f) * 2 / across - 1));
            if (tops.At(x, z) is var top && top < seen)
                continue;
            var place = Vector3.Transform(new Vector3(x, top, z), stand);
            body++;
            shown += place.Y > terrain.HeightAt(place.X, place.Z) + seen * stand.M22 ? 1 : 0;
        }
        return shown >= least * body;
    }

    private Vector2 RiseAt(Vector3 place, float width)
    {
        var normal = width > 0 ? terrain.NormalAt(place.X, place.Z, width) : terrain.NormalAt(place.X, place.Z);
        return new Vector2(normal.X, normal.Z) / -normal.Y;
    }

    // Crystals may hide the stone from which they grow.
    internal static bool IsMostlyStone(Mesh mesh)
    {
        var count = 0;
        foreach (ref readonly var corner in mesh.Vertices.AsSpan(0, mesh.VertexCount))
            count += corner.IsStone ? 1 : 0;
        return 2 * count > mesh.VertexCount;
    }

    // Coals, bones and fallen trunks: over a slope one side of them would hover. So would small stones, which people walk over.
    private static bool LiesFlat(Mesh mesh) => mesh.HalfSize.Y < 0.45f * Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z);

    private static bool IsDeepSlab(Mesh mesh) =>
        mesh.HalfSize.Y - mesh.Centre.Y > Deep && mesh.Centre.Y + mesh.HalfSize.Y < 0.45f * Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z);

    private Matrix4x4 LieOnGround(Matrix4x4 stand, float width, bool isStone)
    {
        var place = stand.Translation;
        var normal = terrain.NormalAt(place.X, place.Z, Math.Max(width, Narrow)); // over a knoll a wide rock lies as it would on a table
        var axis = new Vector3(normal.Z, 0, -normal.X);
        if (axis.LengthSquared() < 1e-6f)
            return stand;
        stand.Translation = Vector3.Zero;
        stand *= isStone ? Rising(normal) : Matrix4x4.CreateFromAxisAngle(Vector3.Normalize(axis), MathF.Acos(Math.Min(normal.Y, 1)));
        stand.Translation = place;
        return stand;
    }

    // Higher, people would run through it.
    private bool IsSteppedOver(Mesh mesh) => plants.trunk == 0 && !plants.IsAtRock && mesh.IsStony;

    // On a slope it is an edge of the rock below, but on a meadow it would lie there like a lid.
    private float HighestSlab(Vector3 place) => float.Lerp(Ankle, Knee, Numbers.Smooth(Leaning, Sloping, terrain.NormalAt(place.X, place.Z, Narrow).Y));

    private static Matrix4x4 Lower(Matrix4x4 stand, Mesh mesh, float highest)
    {
        var share = Math.Min(highest / ((mesh.Centre.Y + mesh.HalfSize.Y) * stand.M22), 1);
        var width = MathF.Sqrt(share); // as wide as before it would be a board
        return Matrix4x4.CreateScale(width, share, width) * stand;
    }

    // Of its highest corner, above the ground there.
    private float HeightOver(Mesh mesh, Matrix4x4 stand)
    {
        var highest = 0f;
        foreach (ref readonly var corner in mesh.Vertices.AsSpan(0, mesh.VertexCount))
        {
            var place = Vector3.Transform(corner.Position, stand);
            highest = Math.Max(highest, place.Y - terrain.HeightAt(place.X, place.Z));
        }
        return highest;
    }

    // The top of a stone follows its slope, but its sides stay upright: turned with it, the lower one would be an underside, like that of a shelf.
    private static Matrix4x4 Rising(Vector3 normal)
    {
        var rise = new Vector2(normal.X, normal.Z) * (-RiseOfStones / normal.Y);
        rise *= Math.Min(SteepestStone / rise.Length(), 1);
        return Matrix4x4.Identity with { M12 = rise.X, M32 = rise.Y };
    }

    // Over a hump a mat of leaves would be scattered tips with bare earth between them. Nothing grows where the ground bends more than it is thick.
    private bool LieOnTop(ref Matrix4x4 stand, Mesh mesh)
    {
        var (lowest, highest) = FindBend(stand, mesh);
        stand.M42 += highest;
        return highest - lowest < (mesh.Centre.Y + mesh.HalfSize.Y) * stand.M22;
    }

    // How far the ground is from the plane on which a thing lies.
    private (float Lowest, float Highest) FindBend(in Matrix4x4 stand, Mesh mesh)
    {
        const float within = 0.75f; // of its size, where it is thick
        const int around = 6;
        var (lowest, highest) = (0f, 0f);
        for (var i = 0; i < around; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / around);
            var place = Vector3.Transform(new Vector3(mesh.Centre.X + sin * within * mesh.HalfSize.X, 0, mesh.Centre.Z + cos * within * mesh.HalfSize.Z), stand);
            var over = terrain.HeightAt(place.X, place.Z) - place.Y;
            (lowest, highest) = (Math.Min(lowest, over), Math.Max(highest, over));
        }
        return (lowest, highest);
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

    private sealed record Kind(Mesh Mesh, bool HasRoots, BuriedFoot? Foot, MeshTops? Tops, float Steepest);
}
