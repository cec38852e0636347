using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>
/// Boughs of a fir, from ring to ring of the trunk; the radius is how far they reach. They hang in tiers, each bough a narrow
/// roof of sprays that hang to both sides and get shorter towards its end. From afar only the roof's outline is left.
/// </summary>
internal static class FirBoughs
{
    private const int BoughsOfTier = 10;
    private const int SmallCrown = 3; // in tiers
    private const int YoungCrown = 4; // its boughs hang steeply
    private const float Apart = 0.95f; // of the way to the next tier: one sees the trunk between them
    private const float Shoulder = 0.56f; // where a bough is widest
    private const float FirstSpray = 0.12f; // of the way along it
    private const float SprayWidth = 1.15f; // half of it, as a share of its length; several share that
    private const int SpraysBelow = 4; // from near
    private const int Few = 2; // stand for those beside them
    private const float SprayFold = 0.75f; // flat ones would be a flickering line as soon as one sees them from their side
    private const float WebDepth = 0.03f; // below the sprays that hide it
    private const float WebLight = 0.77f; // much darker each gap between sprays would be a line, and a wood full of them
    private const float NearLength = 0.88f; // of a spray: those beside one's head would be boards
    private const float NearWidth = 1.45f; // narrower ones would be stripes, through which one sees the next
    private const float NearWeb = 0.55f; // many sprays hide it, and a wider one would be a board among them
    private const float NearStray = 2.3f; // as long as one another they would be the teeth of a comb
    private const float NearHang = 0.17f;
    private const float NearContrast = 0.3f; // among so many it would be glitter

    public static Solid Make(ModelShape shape, MeshDetail detail)
    {
        var solid = new Solid();
        var tiers = Math.Max(2, shape.leaves / BoughsOfTier);
        for (var tier = 0; tier < tiers; tier++)
        {
            var boughs = Grow(shape, tier, tiers);
            if (detail == MeshDetail.Far)
            {
                AddSkirt(solid, boughs);
                continue;
            }
            var (sprays, spraysUpon, rows) = detail switch { MeshDetail.Near => (7, 5, tiers > SmallCrown ? 3 : 2), MeshDetail.Middle => (2, 0, 1), _ => (4, 2, 2) };
            foreach (var grown in boughs)
            {
                var bough = grown with { IsNear = detail == MeshDetail.Near };
                bough.AddHalves(solid, 1, sprays);
                bough.AddHalves(solid, -1, detail switch { MeshDetail.Near => SpraysBelow, MeshDetail.Middle => 0, _ => sprays }); // from so far nobody looks below it
                for (var row = 1; row < rows; row++)
                    bough.Upon(row).AddHalves(solid, 1, spraysUpon);
                if (tier == 0 && detail < MeshDetail.Middle)
                    bough.AtTrunk().AddHalves(solid, 1, bough.IsNear ? 8 : 3);
            }
        }
        return solid;
    }

    private static Bough[] Grow(ModelShape shape, int tier, int tiers)
    {
        var chance = new Dice(shape.rings[0].Centre + new Vector3(shape.leaf.X, tier, shape.leaves));
        var (root, reach) = Find(shape.rings, Rise((tier + 0.15f) / tiers));
        var (top, _) = Find(shape.rings, Rise(Math.Min(1, (tier + (shape.isAiry ? Apart : 1.65f)) / tiers)));
        var high = (float)tier / tiers;
        reach *= 1 + chance.Around(0.09f); // or it would be a stack of lampshades
        var tilt = new Vector2(chance.Around(0.14f), chance.Around(0.14f));
        var boughs = new Bough[high < 0.5f && tiers > SmallCrown ? 10 : 6];
        for (var i = 0; i < boughs.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(tier * GoldenSpiral.Angle + (i + chance.Around(0.16f)) * MathF.Tau / boughs.Length);
            var (share, lift) = i % 2 == 0 ? (1.06f, 0) : (0.9f, 0.1f); // every second lies on its neighbours
            var length = reach * (share + chance.Around(0.13f));
            boughs[i] = new Bough
            {
                Root = top,
                Outward = new Vector3(sin, 0, cos),
                Reach = length,
                Span = length,
                Hang = top.Y - root.Y + reach * (shape.leaf.Y - lift + sin * tilt.X + cos * tilt.Y + chance.Around(0.07f)),
                Width = length * Shoulder * MathF.Tan(MathF.PI / boughs.Length) * (0.9f + 0.6f * shape.leaf.X),
                Light = 1 + chance.Around(0.12f),
                High = high,
                Uneven = shape.isAiry ? 2.4f : 1,
                Whole = tiers > YoungCrown ? 0.55f : 0.85f,
            };
        }
        return boughs;
    }

    // Lower boughs need more room.
    private static float Rise(float share) => 1 - MathF.Pow(1 - share, 1.3f);

    // From afar a tier is a star with every second bough as a point, and on it lies a shorter one of the others. Nobody looks below them.
    private static void AddSkirt(Solid solid, Bough[] boughs)
    {
        AddStar(solid, boughs, 0);
        AddStar(solid, Array.ConvertAll(boughs, bough => bough.Upon(1)), 1);
    }

    private static void AddStar(Solid solid, Bough[] boughs, int first)
    {
        var apex = Add(boughs[0], boughs[0].Root + Vector3.UnitY * (0.3f * boughs[0].Reach), 0.89f); // it covers the trunk, as the boughs of all sides do together
        for (var i = 0; i < boughs.Length; i++)
            Add(boughs[i], boughs[i].At(i % 2 == first ? 1.06f : 0.66f), i % 2 == first ? 1 : 0.72f);
        for (var i = 0; i < boughs.Length; i++)
            solid.FaceTowards(boughs[i].Outward + Vector3.UnitY, apex, apex + 1 + i, apex + 1 + (i + 1) % boughs.Length);

        int Add(Bough bough, Vector3 point, float light) => (bough with { Light = bough.Light * light }).Add(solid, point, 1, Vector3.Zero);
    }

    private static (Vector3 Root, float Reach) Find(List<Ring> rings, float share)
    {
        var height = rings[0].Centre.Y + (rings[^1].Centre.Y - rings[0].Centre.Y) * share;
        var next = 1;
        while (next < rings.Count - 1 && rings[next].Centre.Y < height)
            next++;
        var (low, high) = (rings[next - 1], rings[next]);
        var between = Math.Clamp((height - low.Centre.Y) / Math.Max(high.Centre.Y - low.Centre.Y, 1e-4f), 0, 1);
        return (Vector3.Lerp(low.Centre, high.Centre, between), low.Radius + (high.Radius - low.Radius) * between);
    }

    private readonly record struct Bough
    {
        public required Vector3 Root { get; init; }
        public required Vector3 Outward { get; init; }
        public required float Reach { get; init; }
        public required float Hang { get; init; }
        public required float Width { get; init; }
        public required float Light { get; init; }
        public required float High { get; init; }

        /// <summary>How far its pieces differ: tufts of soft needles do more than stiff ones.</summary>
        public required float Uneven { get; init; }

        /// <summary>How much of its width has no gaps.</summary>
        public required float Whole { get; init; }

        /// <summary>How far the longest one reaches that it lies on: light runs over all of them, so that a tier is one mass.</summary>
        public required float Span { get; init; }

        public bool IsNear { get; init; }

        private float Ripe { get; init; }

        private float Contrast => IsNear ? NearContrast : 1;

        // Woods are planted by how wide the plain form is, so only the near one strays farther.
        private float Stray => IsNear ? NearStray : 1;

        // It sinks under its own weight, and only its end looks up again.
        public Vector3 At(float share) => Root + Outward * (Reach * share) - Vector3.UnitY * (Hang * share * (1.4f - 0.4f * share * share));

        /// <summary>A shorter one that lies on it, or it would be a sheet.</summary>
        public Bough Upon(int row)
        {
            var (share, aside) = row == 1 ? (0.7f, 0.1f) : (0.44f, -0.12f);
            return this with
            {
                Root = Root + Vector3.UnitY * (Reach * 0.07f * row),
                Outward = Vector3.Normalize(Outward + new Vector3(Outward.Z, 0, -Outward.X) * aside),
                Reach = Reach * share,
                Hang = Hang * share * (1.4f - 0.4f * share * share),
                Width = Width * share * 1.15f,
            };
        }

        /// <summary>A short one that hangs around the trunk, which would end in a straight cut below the lowest tier.</summary>
        public Bough AtTrunk() => this with
        {
            Reach = Reach * 0.3f,
            Hang = Hang * (0.7f + new Dice(Outward).Around(0.25f)),
            Width = Width * 0.45f,
        };

        /// <summary>The upper or the lower side, one half in the light and one not.</summary>
        public void AddHalves(Solid solid, int up, int sprays)
        {
            var across = new Vector3(Outward.Z, 0, -Outward.X);
            foreach (var aside in new[] { across, -across })
                AddHalf(solid, up, aside, sprays);
        }

        // A dark web, and on it narrow sprays of needles like tiles, with gaps between their ends; without them only the web.
        private void AddHalf(Solid solid, int up, Vector3 aside, int sprays)
        {
            var way = Vector3.UnitY * up;
            var below = Vector3.UnitY * (-WebDepth * Reach);
            var isOpen = up < 0 && sprays > 0; // whoever looks up sees the sky through it
            var web = this with { Light = isOpen ? Light : Light * WebLight };
            var (from, rim, to) = (web.Add(solid, Root, up, aside), web.Add(solid, RimAt(0.4f, aside, IsNear ? NearWeb * Whole : Whole) + below, up, aside), web.Add(solid, At(0.62f) + below, up, aside));
            if (isOpen)
                solid.CutLeaf(3);
            solid.FaceTowards(way, from, to, rim);
            if (sprays == 0)
                return;
            var chance = new Dice(Root + Outward + aside);
            var width = Math.Min(SprayWidth / sprays, sprays > Few ? 0.26f : 0.42f) * (IsNear ? NearWidth : 1);
            for (var i = 0; i < sprays; i++)
            {
                var share = float.Lerp(FirstSpray, 0.92f, (i + 0.3f + chance.Around(0.25f * Stray)) / sprays);
                var grown = 1 + chance.Around(0.16f * Stray);
                var length = Reach * float.Lerp(0.5f, 0.27f, share) * (IsNear ? NearLength : 1) * grown;
                var heading = Vector3.Normalize(Outward + aside * float.Lerp(0.85f, 0.35f, share));
                AddSpray(solid, up, aside, At(share), heading * length - Vector3.UnitY * (length * (0.55f + (IsNear ? NearHang : 0) + chance.Around(0.15f * Stray))), IsNear ? width / grown : width, ref chance);
            }
            if (Vector3.Dot(aside, new Vector3(Outward.Z, 0, -Outward.X)) > 0)
                AddSpray(solid, up, aside, At(0.76f), At(1.08f) - At(0.76f), 0.7f * width, ref chance);
        }

        // One half of it is light and one dark, and each has its own tone, or from below all would be a cloth.
        private void AddSpray(Solid solid, int up, Vector3 aside, Vector3 root, Vector3 along, float width, ref Dice chance)
        {
            var way = Vector3.UnitY * up;
            var across = Vector3.Normalize(Vector3.Cross(along, Vector3.UnitY)) * (along.Length() * width);
            if (Vector3.Dot(across, Outward) < 0)
                across = -across;
            var middle = root + along * (IsNear ? 0.32f : 0.2f);
            var hang = Vector3.UnitY * (SprayFold * across.Length());
            var piece = this with { Light = Light * (1 + chance.Around(0.06f * Uneven * Contrast)), Ripe = chance.Around(0.1f * Uneven * Contrast) };
            var dark = piece with { Light = piece.Light * (1 - 0.14f * Contrast) };
            var from = dark.Add(solid, root, up, aside);
            var left = piece.Add(solid, middle - across - hang, up, aside);
            var to = (piece with { Light = piece.Light * (1 + 0.22f * Contrast) }).Add(solid, root + along, up, aside);
            var right = dark.Add(solid, middle + across - hang, up, aside);
            solid.CutLeaf();
            solid.FaceTowards(way, from, to, left);
            solid.FaceTowards(way, from, to, right);
        }

        private Vector3 RimAt(float share, Vector3 aside, float part)
        {
            var half = part * Width * (share < Shoulder ? share / Shoulder : MathF.Pow((1 - share) / (1 - Shoulder), 0.8f));
            return At(share) + aside * half - Vector3.UnitY * (half * 0.5f);
        }

        /// <summary>Dark where the next tier hangs over it, light at its end; from below one sees the twig that carries it.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public int Add(Solid solid, Vector3 point, int up, Vector3 aside)
        {
            var away = Math.Min((point - Root).Length() / (Span * 1.3f), 1);
            var normal = Outward + Vector3.UnitY * (up > 0 ? 0.6f : 0.25f) + aside * 0.15f; // sprays that each looked their own way would be a crowd of spikes
            solid.Soften(Vector3.Normalize(normal), Light * (up > 0 ? 1 : 0.85f) * (0.58f + 0.56f * away * away));
            solid.Tops.Add(Math.Clamp((IsNear ? 0.3f : 0.15f) + Ripe + 0.45f * High + (up > 0 && !IsNear ? 0.5f : 0.25f) * (away - 0.35f), 0, 1));
            return solid.Add(point);
        }
    }
}
