/*
 * Judges the view of a fight frame by frame and adds up what is wrong with it. Look is called once
 * after each step: it measures the hero on the screen, tests whether he, his foe or the lens are
 * hidden, and samples the marks of coming blows through Count and FindCause. Note keeps a total
 * and a run for each fault, and Look returns the name of one that has just lasted long enough.
 * Begin must come before the first Look of a fight, since it finds the terrain and restarts the
 * watch for jumps. ToString turns the totals into shares.
 */
using Brevant;
using Engine.Devices;
using Engine.Pictures;
using Engine.Space;

namespace Play;

/// <summary>What a player misses in the picture of a fight: himself, whom he fights, and the ground that is about to be struck.</summary>
internal sealed class FightSight
{
    private const int Lasts = 8; // frames
    private const float InReach = 4; // metres from the hero: where he stands, or will with his next step

    private const float Near = 14;

    private const float LowerSixth = 1 / 6f;
    private const float Aside = 1 / 3f; // of the picture's width
    private const float Small = 0.14f; // of the picture's height
    private const float Height = 1.75f;
    private const float HalfWidth = 0.28f;
    private const float Enough = 2 / 3f;
    private const float AboveGround = 0.15f;
    private const float Flat = 0.2f; // as a sine: there a mark is a thread

    private const int Looks = 7; // across the picture, and up
    private const float Side = 0.9f; // of half the picture
    private const float Low = -0.3f; // below there may be ground
    private const float BeforeHero = 0.5f; // of the way
    private const float MostCutOff = 0.15f;

    // So much nearer or farther within so many frames, and the hero is large, small, large.
    private const int AtOnce = 15;
    private const float Jump = 1.35f;

    private const int Turns = 16;
    private static readonly float[] rings = [0.3f, 0.65f, 0.95f];
    private static readonly float[] body = [0.5f, 1, 1.4f];

    private readonly int[] faults = new int[Enum.GetValues<Fault>().Length];
    private readonly int[] lasting = new int[Enum.GetValues<Fault>().Length];
    private readonly int[] missing = new int[Enum.GetValues<Cause>().Length];
    private int frames;
    private int marks;
    private int spots;
    private float size; // of the hero
    private float along;

    /// <summary>
    /// A ring with the distances of the last 15 frames, at the frame number modulo 15.
    /// </summary>
    private readonly float[] distances = new float[AtOnce];
    private int jumps;
    /// <summary>
    /// Up to and including this frame no jump counts. Begin and each jump set it 15 frames ahead,
    /// so the ring holds only distances of this fight when it is first compared, and one jump isn't
    /// counted again on the frames after it.
    /// </summary>
    private int calmFrom;
    private Terrain? land;

    private enum Fault { HeroLow, HeroAside, HeroSmall, HeroBehind, FoeBehind, Slab, Underground, Mark }

    /// <summary>
    /// None has to stay first, because ToString skips the first value when it lists what was
    /// missed.
    /// </summary>
    private enum Cause { None, Panels, Himself, Faint }

    /// <summary>What has just lasted long enough to be missed.</summary>
    public string? Look(BaseGameEntity hero, BaseMonsterCharacterEntity? foe, IEnumerable<BaseMonsterCharacterEntity> foes)
    {
        frames++;
        Clear(Camera.Main!);
        var feet = hero.EntityTransform.Position;
        var (low, high) = (Camera.Main!.WorldToScreen(feet), Camera.Main.WorldToScreen(feet + new Vector3(0, Height, 0)));
        // Each check runs on every frame, as it also keeps the totals. If several faults are due
        // at once, the later one replaces the earlier in told, and Mark at the end goes before
        // all.
        var told = Note(Fault.HeroLow, low.Y < LowerSixth * Screen.Height || IsCovered(low));
        told = Note(Fault.HeroAside, MathF.Abs(low.X / Screen.Width - 0.5f) > 0.5f - Aside) ?? told;
        told = Note(Fault.HeroSmall, high.Y - low.Y < Small * Screen.Height) ?? told;
        size += (high.Y - low.Y) / Screen.Height;
        told = Note(Fault.HeroBehind, IsBehind(feet)) ?? told;
        told = Note(Fault.FoeBehind, foe.Exists() && !foe.IsDead() && IsBehind(foe.EntityTransform.Position)) ?? told;
        told = Note(Fault.Slab, IsCutOff(feet)) ?? told;
        told = Note(Fault.Underground, IsUnderground(Camera.Main.Transform.Position)) ?? told;
        told = HasJumped(Vector3.Distance(Camera.Main.Transform.Position, feet)) ? "Jump" : told;
        var (seen, all) = (0, 0);
        foreach (var striker in foes)
        {
            if (HeavyBlow.FindArea(striker) is { } blow)
                Count(blow, feet, ref seen, ref all);
        }
        // Only frames with at least one sampled spot count here. Without spots the comparison
        // below is 0 < 0, which is false and ends a run of Mark.
        marks += all > 0 ? 1 : 0;
        return Note(Fault.Mark, seen < all * Enough) ?? told;
    }

    // What vanishes before a lens does so when it is drawn.
    private static void Clear(Camera camera)
    {
        var (sightline, eye) = (new Sightline(camera), camera.Transform.Position);
        foreach (var view in View.All)
        {
            // Distances are compared as squares. Meshes with more than one bone, such as bodies
            // that move, are left as they are.
            if (view is ModelView { Mesh: { BoneCount: <= 1 } mesh } && Vector3.DistanceSquared(view.Transform.Position, eye) < Near * Near)
                sightline.Clear(view, mesh);
        }
    }

    /// <summary>
    /// Tells a fault only on the eighth frame in a row, not on the ninth, so a lasting one is told
    /// once. A single frame without it starts the run again, while the total in faults goes on.
    /// </summary>
    private string? Note(Fault fault, bool isThere)
    {
        faults[(int)fault] += isThere ? 1 : 0;
        lasting[(int)fault] = isThere ? lasting[(int)fault] + 1 : 0;
        return lasting[(int)fault] == Lasts ? fault.ToString() : null;
    }

    /// <summary>Another fight begins, somewhere else.</summary>
    public void Begin() => (calmFrom, land) = (frames + AtOnce, Scenes.FindFirst<TerrainCollider>()?.Terrain);

    private bool HasJumped(float distance)
    {
        // The slot still holds the distance of 15 frames ago and has to be read before it is
        // overwritten. From 4 metres to 6 is a factor of 1.5 and a jump, from 4 to 5 is 1.25 and
        // none; the same holds on the way back.
        var before = distances[frames % AtOnce];
        distances[frames % AtOnce] = distance;
        if (frames <= calmFrom || Math.Max(distance / before, before / distance) < Jump)
            return false;
        (jumps, calmFrom) = (jumps + 1, frames + AtOnce);
        return true;
    }

    /// <summary>
    /// Without terrain the height is null, and the comparison gives false.
    /// </summary>
    private bool IsUnderground(Vector3 eye) => land?.HeightAt(eye.X, eye.Z) > eye.Y;

    /// <summary>
    /// At least two of the three heights must be hidden, so a thin thing before one of them doesn't
    /// count.
    /// </summary>
    private static bool IsBehind(Vector3 feet) => body.Count(height => Scenery.Hides(feet + new Vector3(0, height, 0), Camera.Main!)) > 1;

    // By something large right before the lens.
    private static bool IsCutOff(Vector3 hero)
    {
        var camera = Camera.Main!;
        var (eye, hidden) = (camera.Transform, 0);
        var away = Vector3.Distance(eye.Position, hero) * BeforeHero;
        var half = new Vector2(camera.HalfHeight * camera.Aspect, camera.HalfHeight) * away;
        // Seven by seven points on a plane halfway to the hero. The remainder gives the column and
        // the whole division the row: i = 10 is column 3 and row 1, thus 0 across and -0.1 up, in
        // halves of the picture.
        for (var i = 0; i < Looks * Looks; i++)
        {
            var at = new Vector2(Numbers.Lerp(-Side, Side, i % Looks / (Looks - 1f)), Numbers.Lerp(Low, Side, i / Looks / (Looks - 1f))) * half;
            hidden += Scenery.Hides(eye.Position + eye.Forward * away + eye.Right * at.X + eye.Up * at.Y, camera) ? 1 : 0;
        }
        // 49 * 0.15 is 7.35, so it takes eight hidden points.
        return hidden > Looks * Looks * MostCutOff;
    }

    private static bool IsCovered(Vector3 pixel) => CoversNames.IsAnyOver(new(pixel.X, pixel.Y, 1, 1), exceptNews: true, exceptHidden: true);

    /// <summary>
    /// Samples 48 spots of a mark, 16 directions on three rings between its middle and its edge.
    /// Spots more than 4 metres from the hero, or without ground below them, are left out of all
    /// totals.
    /// </summary>
    private void Count(BlowArea blow, Vector3 hero, ref int seen, ref int all)
    {
        foreach (var ring in rings)
        {
            for (var turn = 0; turn < Turns; turn++)
            {
                var way = Vector3.Transform(Vector3.UnitZ, Angles.FromEuler(0, turn * 360f / Turns, 0));
                var spot = blow.Middle + way * (blow.FindEdge(way) * ring);
                if (MapPlane.Along(spot - hero).Length() > InReach
                    || !Physics.Raycast(spot + new Vector3(0, 3, 0), -Vector3.UnitY, 10, out var ground, GameInstance.Singleton.GetAreaSkillGroundDetectionLayerMask(), Triggers.Ignore))
                    continue;
                var cause = FindCause(ground, hero);
                // Below a sine of 0.2 the eye looks along the ground at less than about 11.5
                // degrees.
                along += Vector3.Dot(ground.Normal, (Camera.Main!.Transform.Position - ground.Point).Normalized()) < Flat ? 1 : 0;
                (all, spots) = (all + 1, spots + 1);
                // Spots behind scenery or land are counted as Faint, but still pass as seen; only
                // Panels and Himself take away from the share.
                seen += cause is Cause.None or Cause.Faint ? 1 : 0;
                missing[(int)cause]++;
            }
        }
    }

    /// <summary>
    /// The first cause that fits wins, so the causes add up without overlap. Spots outside the
    /// picture or behind the lens go to Panels too.
    /// </summary>
    private static Cause FindCause(Hit ground, Vector3 hero)
    {
        var (spot, camera) = (ground.Point + new Vector3(0, AboveGround, 0), Camera.Main!);
        var pixel = camera.WorldToScreen(spot);
        if (pixel.Z < 0 || pixel.X < 0 || pixel.Y < 0 || pixel.X > Screen.Width || pixel.Y > Screen.Height || IsCovered(pixel))
            return Cause.Panels;
        if (IsBehindHero(camera.Transform.Position, spot, hero))
            return Cause.Himself;
        return Scenery.Hides(spot, camera) || ground.Collider is TerrainCollider { Terrain: { } land } && IsBehindLand(camera.Transform.Position, spot, land)
            ? Cause.Faint
            : Cause.None;
    }

    private static bool IsBehindHero(Vector3 eye, Vector3 spot, Vector3 hero)
    {
        var way = spot - eye;
        var level = new Vector2(way.X, way.Z);
        // Where the line of sight passes nearest to the hero on the map, as a share of the way to
        // the spot. With the eye at (0, 3, 0), the spot at (0, 0, 6) and the hero at (0.1, 0, 4)
        // it is 24 / 36, where the line is 1 metre high and 0.1 beside him: he hides the spot.
        var share = Vector2.Dot(new(hero.X - eye.X, hero.Z - eye.Z), level) / level.LengthSquared();
        var passes = eye + way * share - hero;
        return share is > 0 and < 1 && new Vector2(passes.X, passes.Z).Length() < HalfWidth && passes.Y > 0 && passes.Y < Height;
    }

    private static bool IsBehindLand(Vector3 eye, Vector3 spot, Terrain land)
    {
        // Walks from the spot to the eye in steps of 2 % and compares the height of the land with
        // that of the line.
        for (var share = 0.02f; share < 1; share += 0.02f)
        {
            var passed = Vector3.Lerp(spot, eye, share);
            if (land.HeightAt(passed.X, passed.Z) > passed.Y)
                return true;
        }
        return false;
    }

    /// <summary>
    /// 1800 frames make a minute at the 30 steps a second with which FightView plays. The lower
    /// limit of 1 keeps the divisions valid before anything has been counted.
    /// </summary>
    public override string ToString() =>
        $"the hero stands in the lower sixth or below panels in {Share(Fault.HeroLow, frames)}, far aside in {Share(Fault.HeroAside, frames)}, is small in {Share(Fault.HeroSmall, frames)} and {100 * size / Math.Max(frames, 1):0.0} % of the picture's height on average, behind something in {Share(Fault.HeroBehind, frames)}, "
        + $"his foe in {Share(Fault.FoeBehind, frames)}, and something stands right before the lens in {Share(Fault.Slab, frames)} of {frames} frames, the lens is below the ground in {Share(Fault.Underground, frames)}, and the distance jumps {jumps * 1800.0 / Math.Max(frames, 1):0.0} times a minute; too little is seen of marks in {Share(Fault.Mark, marks)} of {marks} ("
        + string.Join(", ", Enum.GetValues<Cause>().Skip(1).Select(cause => $"{cause} {100.0 * missing[(int)cause] / Math.Max(spots, 1):0.0} %")) + $", seen along the ground {100 * along / Math.Max(spots, 1):0.0} %)";

    private string Share(Fault fault, int of) => $"{100.0 * faults[(int)fault] / Math.Max(of, 1):0.0} %";
}
