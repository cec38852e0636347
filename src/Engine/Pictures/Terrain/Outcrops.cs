using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// The rock that comes out of the hills of a land, and what stands alone on top of them. Both are older than its woods, which
/// leave them room wherever their lines are.
/// </summary>
internal sealed class Outcrops
{
    private const float Around = 1.2f;
    private const float Alone = 7; // no trunk is so near to a landmark
    private const float BetweenLandmarks = 40;
    private const float AwayFromHouses = 16;
    private const float Horizon = 20;
    private const float High = 1.1f;
    private const float Narrow = 2;
    private const float Before = 0.45f; // metres: grass any nearer would grow out of the stone

    private readonly Terrain terrain;
    private readonly List<Footprint> rocks = [];
    private readonly List<int> beds = []; // their lines
    private readonly List<Vector2> landmarks = [];

    /// <summary>Those of so many lines.</summary>
    public Outcrops(Terrain terrain, int lines)
    {
        this.terrain = terrain;
        for (var i = 0; i < lines; i++)
        {
            var kind = terrain.plants[i];
            if (!kind.IsOld)
                continue;
            if (kind.isBedrock)
                beds.Add(i);
            foreach (var plant in kind.Sow(terrain, i))
            {
                if (kind.isBedrock)
                    rocks.Add(new Footprint(plant, kind.models[plant.Model].Mesh));
                if (kind.isLandmark)
                    landmarks.Add(new Vector2(plant.Position.X, plant.Position.Z));
            }
        }
    }

    /// <summary>All around each, and most of it where it has broken off.</summary>
    public IEnumerable<Vector2> Feet
    {
        get
        {
            const int count = 16;
            foreach (var rock in rocks)
            {
                for (var i = 0; i < count; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.PI / count);
                    var edge = new Vector2(cos, sin) / Math.Max(Math.Abs(cos), sin);
                    yield return rock.At(edge);
                    if (i % 2 == 0)
                        yield return rock.At(-edge);
                }
            }
        }
    }

    /// <summary>Where one sees each come out of the ground, and most of it downhill: there one looks at its lower edge from below.</summary>
    public IEnumerable<Vector2> Rims
    {
        get
        {
            const int count = 24, ofLower = 4;
            const float step = 0.15f, steep = 0.25f;
            foreach (var rock in beds.SelectMany(line => LowThings.Find(terrain, terrain.plants[line], line)))
            {
                var normal = terrain.NormalAt(rock.Middle.X, rock.Middle.Y, Narrow);
                for (var i = 0; i < count; i++)
                {
                    var (sin, cos) = MathF.SinCos(i * MathF.Tau / count);
                    var way = new Vector2(sin, cos);
                    var away = rock.Reach;
                    while (away > 0 && !IsCovered(rock.Middle + way * away))
                        away -= step;
                    var times = away <= 0 ? 0 : Vector2.Dot(way, new Vector2(normal.X, normal.Z)) > steep ? ofLower : 1;
                    for (var time = 0; time < times; time++)
                        yield return rock.Middle + way * (away + Before);
                }

                bool IsCovered(Vector2 place) => rock.Covers(new Vector3(place.X, terrain.HeightAt(place.X, place.Y), place.Y));
            }
        }
    }

    public bool LeaveRoom(Vector2 place, float trunk) =>
        !rocks.Exists(rock => rock.IsNear(place, trunk) && rock.DistanceTo(place) <= trunk)
        && (trunk <= 0 || !landmarks.Exists(landmark => Vector2.DistanceSquared(landmark, place) < Alone * Alone));

    /// <summary>Whether one more may stand there: whoever walks gets past it, and in no view are there two landmarks.</summary>
    public bool CanHave(in PlantPlace plant, TerrainPlants kind)
    {
        var place = new Vector2(plant.Position.X, plant.Position.Z);
        return !terrain.IsInRim(place) && !rocks.Exists(rock => rock.DistanceTo(place) < Around)
            && (!kind.isBedrock || IsFree(new Footprint(plant, kind.models[plant.Model].Mesh)))
            && (!kind.isLandmark || IsSeen(place) && !terrain.HasLarge(place, AwayFromHouses)
                && !landmarks.Concat(terrain.landmarks).Any(other => Vector2.Distance(other, place) < BetweenLandmarks));
    }

    private bool IsFree(Footprint rock)
    {
        for (var i = 0; i < 9; i++)
        {
            var place = rock.At(new Vector2(i % 3 - 1, i / 3 - 1));
            if (terrain.HasThing(place, Around, false) || terrain.IsBuiltOn(place, Around)
                || terrain.PaintedShapes.Exists(shape => shape.kind != TerrainShapeKind.Mound && shape.IsWithin(place, shape.radius + Around)))
                return false;
        }
        return !terrain.OpenGround.Exists(open => rock.DistanceTo(open.Place) < open.Room)
            && !rocks.Exists(other => rock.DistanceTo(other.Middle) < other.Reach) && !landmarks.Exists(landmark => rock.DistanceTo(landmark) < Around);
    }

    private bool IsSeen(Vector2 place)
    {
        var around = 0f;
        for (var i = 0; i < 8; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 8);
            around += terrain.HeightAt(place.X + sin * Horizon, place.Y + cos * Horizon) / 8;
        }
        return terrain.HeightAt(place.X, place.Y) > around + High;
    }
}
