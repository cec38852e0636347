using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// What hangs over the edges of a cliff, in masses of which the longest are in the middle. Each lies against the face below its edge,
/// as that leans, and ends where another stone stands before it.
/// </summary>
internal static class HangingPlants
{
    private const int Attempts = 60; // for each
    private const int Patience = 20;
    private const float Spread = 1.5f; // of a mass, for each that hangs there
    private const float Bare = 1.65f; // of that, from the middle of one to the next: evenly strewn they would be stickers on a wall
    private const float Behind = 7; // metres from the front of a rock
    private const float Before = 4;
    private const float Step = 0.35f;
    private const float Drop = 0.85f; // over the edge, from one step to the next
    private const float Gentle = 0.75f; // before it
    private const float Fine = 0.1f;
    private const float Down = 0.6f;
    private const float LeastAboveGround = 2.2f;
    private const float Uneven = 0.4f; // of a face from the plane in which it hangs
    private const float MostLean = 0.6f; // metres out for each down
    private const float Free = 1; // before it
    private const float Sunk = 0.06f;

    public static List<PlantPlace> Grow(TerrainPlants plants, Terrain terrain, SeededRandom random)
    {
        var grown = new List<PlantPlace>();
        var lengths = plants.models.ConvertAll(model => model.Mesh.HalfSize.Y - model.Mesh.Centre.Y);
        var (least, most) = (lengths.Min() * plants.scale.X, lengths.Max() * plants.scale.Y);
        // One after the other, or some walls would have all and others none.
        var rocks = terrain.Buttresses.FindAll(rock => plants.IsAtHome(terrain, rock.Front)).OrderBy(_ => random.NextDouble()).ToList();
        var (around, masses, spread) = (rocks, new List<Vector3>(), Spread * plants.apart * MathF.Sqrt(plants.drift));
        var (first, others, tries, turn) = (Vector3.Zero, 0, 0, 0);
        for (var attempt = 0; attempt < plants.count * Attempts && grown.Count < plants.count && rocks.Count > 0; attempt++)
        {
            var follows = others > 0 && tries-- > 0;
            var rock = follows ? around[(int)(random.NextDouble() * around.Count)] : rocks[turn++ % rocks.Count];
            var (along, size) = ((float)random.NextDouble() - 0.5f, (float)random.NextDouble());
            var across = follows ? Vector2.Dot(new Vector2(first.X, first.Z) - rock.Front, rock.Aside) + along * 2 * spread : along * rock.Width;
            if (Math.Abs(across) > rock.Width / 2)
                continue;
            if (FindEdge(terrain, rock, across, random) is not { } edge)
                continue;
            var far = follows ? Vector3.Distance(edge.Place, first) / spread : 0;
            if (far > 1 || !follows && masses.Exists(mass => Vector3.Distance(mass, edge.Place) < Bare * spread)
                || grown.Exists(other => Vector3.DistanceSquared(other.Position, edge.Place) < plants.apart * plants.apart))
                continue;
            if (Lie(terrain, rock, edge, float.Lerp(most, least, Math.Max(far, 0.6f * size)), plants.apart / 2) is not { } lying || lying.Length < (follows ? least : most / 2))
                continue;
            var model = 0;
            for (var i = 1; i < lengths.Count; i++)
                model = lengths[i] * plants.scale.X <= lying.Length && (lengths[i] > lengths[model] || lengths[model] * plants.scale.X > lying.Length) ? i : model;
            grown.Add(new PlantPlace(edge.Place - new Vector3(0, Sunk, 0), lying.Yaw, Math.Min(plants.scale.Y, lying.Length / lengths[model]), model) { Lean = lying.Lean });
            others--;
            if (follows)
                continue;
            (first, others, tries) = (edge.Place, (int)(plants.drift * (0.4f + 0.6f * size)) - 1, plants.drift * Patience);
            masses.Add(first);
            around = rocks.FindAll(other => Vector2.Distance(other.Front, rock.Front) < spread + (other.Width + rock.Width) / 2);
        }
        return grown;
    }

    // One of those that one passes on the way out.
    private static Edge? FindEdge(Terrain terrain, Buttress rock, float across, SeededRandom random)
    {
        Edge? found = null;
        var (last, here, count) = (HeightAt(-Behind - Step), HeightAt(-Behind), 0);
        for (var at = -Behind; at < Before; at += Step)
        {
            var next = HeightAt(at + Step);
            if (here - next > Drop && last - here < Gentle && here > rock.Ground + LeastAboveGround && random.NextDouble() * ++count < 1)
            {
                var brink = at;
                for (; HeightAt(brink + Fine) > here - Drop / 2 && brink < at + Step;)
                    brink += Fine;
                found = new Edge(rock.At(across, brink, here), across, brink);
            }
            (last, here) = (here, next);
        }
        return found;

        float HeightAt(float at) => HeightBefore(terrain, rock, across, at);
    }

    // How long it may be there, which way it looks and how it leans.
    private static (float Length, float Lean, float Yaw)? Lie(Terrain terrain, Buttress rock, Edge edge, float length, float half)
    {
        // The edge goes on to both sides, and the face below it, too.
        var (left, right) = (Reach(rock, edge.Across - half, 0), Reach(rock, edge.Across + half, 0));
        if (Math.Abs(left + right) > 2 * Uneven || Math.Abs(left - right) > 2 * half)
            return null;
        var (fits, lean, reached, turned) = (0f, 0f, 0f, (right - left) / (2 * half));
        var (reaches, free) = (new List<float>(), Free / MathF.Sqrt(1 + turned * turned));
        for (var down = Down; down <= length; down += Down)
        {
            if (edge.Place.Y - down < rock.Ground + Down)
                break;
            var reach = Reach(rock, edge.Across, down);
            if (reach - reached > Down * MostLean + Uneven || !IsOpen(reach, edge.Place.Y - down - Down / 2))
                break;
            reached = reach;
            reaches.Add(reach);
            if (reaches.Index().Any(before => Math.Abs(before.Item - reach * (before.Index + 1) / reaches.Count) > Uneven))
                break; // it would hang free before a ledge
            if (Math.Abs(Reach(rock, edge.Across - half, down) - left - reach) < Uneven && Math.Abs(Reach(rock, edge.Across + half, down) - right - reach) < Uneven)
                (fits, lean) = (down, Math.Max(reach / down, 0));
            else
                break;
        }
        var way = rock.Out - rock.Aside * turned;
        return (fits, lean, (MathF.Atan2(way.X, way.Y) * 180 / MathF.PI + 360) % 360);

        bool IsOpen(float reach, float height)
        {
            for (var away = Fine; away < free + Fine; away += Fine)
            {
                if (HeightBefore(terrain, rock, edge.Across - away * turned, edge.Out + reach + away) > height)
                    return false;
            }
            return true;
        }

        // How far before the edge the rock is so much lower.
        float Reach(Buttress rock, float across, float down)
        {
            const float most = 3;
            var at = -1f;
            while (at < most && HeightBefore(terrain, rock, across, edge.Out + at) > edge.Place.Y - down - Drop / 2)
                at += Fine;
            return at;
        }
    }

    private static float HeightBefore(Terrain terrain, Buttress rock, float across, float before)
    {
        var place = rock.Front + rock.Aside * across + rock.Out * before;
        return Math.Max(terrain.RockTopAt(new Vector3(place.X, 0, place.Y)) ?? float.MinValue, terrain.HeightAt(place.X, place.Y));
    }

    /// <param name="Place">On the rock, right before it falls away.</param>
    /// <param name="Across">From the middle of its rock.</param>
    /// <param name="Out">Before the front of that.</param>
    private readonly record struct Edge(Vector3 Place, float Across, float Out);
}
