/*
 * Paints the view of one camera, with Draw as the entry. Draw stores the camera, its matrix and
 * the shadow and sample flags in fields that the helpers read, so they only work while it runs. It
 * gathers batches of instances once, and the passes then pick theirs by kind: shadows first, then
 * solid things, the sky behind them, and at last what is translucent. Before a pass draws, Prepare
 * or SetPlaces makes its program current and hands over the shared values; the private Draw then
 * sends the instances.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Engine;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Draws what one camera sees: gathers it, lets the sun cast its shadows, then paints.</summary>
internal sealed class WorldPicture(TextureBuffers textures)
{
    private const float HeadToMiddle = 0.7f; // metres

    private const int CullBack = 1;
    private const int CullFront = 0;

    // What fits into the rows of one call, see the shader.
    private const int RowsPerCall = 240;

    /// <summary>
    /// One past the last slot of the ground's textures, so that the mirror displaces none of them.
    /// The loop that unbinds textures at the end of Draw starts here, so a higher slot would have
    /// to raise its start too.
    /// </summary>
    private const int MirrorSlot = GroundTextures.LastSlot + 1;

    private const float Soak = 0.5f; // metres in which smoke fades where it meets the ground

    private readonly ShaderProgram stiffShadows = new("world.vert", "shadow.frag", "THING", "SHADOW");
    private readonly ShaderProgram bendingShadows = new("world.vert", "shadow.frag", "THING", "BEND", "SHADOW");
    private readonly ShaderProgram plantShadows = new("world.vert", "shadow.frag", "PLANT", "SHADOW");
    private readonly LitPrograms byDay = new("DAY");
    private readonly LitPrograms byNight = new("NIGHT");
    private readonly GroundTextures groundTextures = new(textures);
    private readonly Grass blades = new();
    private readonly Flowers drifts = new();
    private readonly Strewn strewn = new();
    private readonly Sky sky = new();
    private readonly ShadowMap shadowMap = new();
    private readonly Nooks nooks = new();
    private readonly Glare glare = new();
    private readonly Halos halos = new();
    private readonly Batches batches = new();
    private readonly Lighting lighting = new();

    // Of the picture that is being drawn.
    private LitPrograms programs = null!;
    private Camera camera = null!;
    private Matrix4x4 toClip;
    private bool hasShadows;
    private readonly bool hasWindowSamples = Pixels.HaveSamples();
    private bool hasSamples; // several of each pixel
    /// <summary>
    /// Filled anew by Prepare for each program, so that no array is made per pass.
    /// </summary>
    private readonly Vector4[] fighters = new Vector4[2];

    /// <summary>What water shows of its surroundings; none: only the sky.</summary>
    public WaterMirror? Mirror { get; set; }

    /// <summary>Draws to the current target, whose size in pixels is given.</summary>
    public void Draw(Camera viewer, int left, int bottom, int width, int height, bool hasLens, uint target, Action restoreTarget)
    {
        camera = viewer;
        // Target 0 is the window itself; a picture drawn into a texture counts as having one
        // sample, whatever the window has.
        hasSamples = target == 0 && hasWindowSamples;
        var whole = camera.ViewMatrix * camera.ProjectionMatrix;
        // Only painting uses the matrix with the water as its nearest plane. That one has its
        // depth column replaced, so the frustum for gathering is made from the plain matrix
        // instead.
        toClip = camera == Mirror?.Camera ? Mirror.WithoutDepths(whole) : whole;
        var sun = Sun.Current;
        hasShadows = sun is not null && Quality.Shadows != ShadowKind.None && camera.HasShadows;
        // Must come before Gather, which finds the casters by the frustum of the shadow map's
        // matrix.
        if (hasShadows)
            shadowMap.Aim(camera, sun!.LightRotation, Quality.ShadowPixels, Quality.ShadowDistance);
        var seen = new Frustum(whole);
        lighting.Look(camera, seen);
        // The slightest night is enough: 0.01 already takes the night programs, and only 0 or less
        // leaves those of the day.
        programs = lighting.Night > 0 ? byNight : byDay;
        batches.Gather(camera, seen, hasShadows ? new Frustum(shadowMap.ToClip) : null);

        // Sends off what the library has collected so far, or it would be drawn later under the
        // states that are set below.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        Rlgl.EnableBackfaceCulling();
        // Corners run clockwise, which the library takes for the back.
        Rlgl.SetCullFace(CullFront);
        if (hasShadows)
        {
            shadowMap.Begin();
            DrawShadows(stiffShadows, MeshPart.Stiff, isPlant: false);
            DrawShadows(bendingShadows, MeshPart.Bending, isPlant: false);
            DrawShadows(plantShadows, MeshPart.All, isPlant: true);
            // The shadow pass draws to a target of its own. The viewport is set after this, so
            // whatever the shadow pass left there is replaced.
            restoreTarget();
        }
        Rlgl.Viewport(left, bottom, width, height);
        // These four passes share out the plants so that each batch is painted just once: stones
        // go to the last one, wherever they are; of the others those beside go to the third, and
        // the rest is split by whether it has twigs.
        PaintAll(programs.Plants, BatchKind.Plant, areStones: false, areBeside: false, haveTwigs: false);
        PaintAll(programs.Twigs, BatchKind.Plant, areStones: false, areBeside: false, haveTwigs: true);
        PaintAll(programs.PlantsBeside, BatchKind.Plant, areStones: false, areBeside: true);
        PaintAll(programs.ScatteredStones, BatchKind.Plant, areStones: true);
        PaintThings();
        PaintPictured();
        PaintLand(seen);
        PaintAll(programs.Mountains, BatchKind.Mountains);
        if (Quality.ShadedNooks && camera == Camera.Main && !camera.IsOrthographic)
            nooks.Draw(camera, lighting, hasShadows ? shadowMap : null, left, bottom, width, height, target, restoreTarget);
        // Beams need to know where the sky is free. A texture must be solid everywhere.
        var lens = camera.Background == CameraBackground.Sky && hasLens ? Lens.Current : null;
        // Behind everything solid, so that only what is seen of it costs time.
        if (camera.Background == CameraBackground.Sky)
            DrawSky(lens is null ? 1 : 0);
        if (lighting.Night > 0 && !camera.IsEvenlyLit)
            halos.Draw(camera, seen, toClip, lighting.Night);
        if (batches.Translucent.Count > 0)
        {
            Rlgl.EnableColorBlend();
            Blending.LayOver(Rlgl.SRC_ALPHA);
            // Translucent things are still hidden by solid ones, but write no depth and so don't
            // hide one another. Hence the order of the passes below decides what lies over what.
            Rlgl.DisableDepthMask();
            PaintTranslucent(programs.Water, BatchKind.Water); // whatever floats before it is drawn later
            PaintTranslucent(programs.Whirl, BatchKind.Whirl);
            if (PaintMarks())
            {
                // Only now does the water write its depth: the repainting that follows is then
                // rejected wherever a body is under water.
                HideBelowWater();
                PaintOverMarks();
            }
            PaintFire();
            PaintTranslucent(programs.Translucent, BatchKind.Thing);
            Rlgl.EnableDepthMask();
        }
        // Counts down so that slot 0 is the active one at the end, which the library's own drawing
        // expects.
        for (var slot = MirrorSlot; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetCullFace(CullBack);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        if (lens is not null)
            glare.Draw(lens, camera, lighting, left, bottom, width, height, target, restoreTarget);
        Rlgl.EnableColorBlend();
    }

    /// <summary>
    /// Called twice in a picture if there are marks: first for everything, then only for batches
    /// that stand on a mark. Stiff parts are split by whether they are stone; bending parts go
    /// through one program, and Draw skips meshes that have none.
    /// </summary>
    private void PaintThings(bool areOnMarks = false)
    {
        PaintAll(programs.Fading, BatchKind.Fading, areOnMarks: areOnMarks);
        PaintAll(programs.Dissolving, BatchKind.Dissolving, areOnMarks: areOnMarks);
        PaintAll(programs.Stiff, BatchKind.Thing, MeshPart.Stiff, areStones: false, areOnMarks: areOnMarks);
        PaintAll(programs.StiffStones, BatchKind.Thing, MeshPart.Stiff, areStones: true, areOnMarks: areOnMarks);
        PaintAll(programs.Bending, BatchKind.Thing, MeshPart.Bending, areOnMarks: areOnMarks);
    }

    // Or legs in a brook would be painted dry.
    private void HideBelowWater()
    {
        // The shadow program is borrowed with the camera's matrix instead of the sun's, because
        // only depth is wanted here. With the colours masked the water's look stays as it was
        // painted.
        SetPlaces(stiffShadows, toClip, isPlant: false);
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.EnableDepthMask();
        foreach (var batch in batches.Translucent)
        {
            if (batch.Kind == BatchKind.Water)
                Draw(stiffShadows, batch, 0, batch.Count, MeshPart.All);
        }
        Rlgl.DisableDepthMask();
        Rlgl.ColorMask(true, true, true, true);
    }

    // So that no grass hides them, marks are drawn before their place, and would cover boots. What is seen of a body has
    // its own depth there, and is painted once more.
    private void PaintOverMarks()
    {
        Rlgl.DisableColorBlend();
        // The same surfaces come out at the same depth, and the library's depth test lets equal
        // depths pass, so they can be painted over themselves while depth isn't written.
        PaintThings(areOnMarks: true);
        Rlgl.EnableColorBlend();
    }

    /// <summary>
    /// Paints the solid batches of one kind. A filter that is null lets everything through, while
    /// true or false asks for just that value: areStones false leaves out stones, null takes both.
    /// </summary>
    private void PaintAll(
        ShaderProgram program, BatchKind kind, MeshPart part = MeshPart.All, bool? areStones = null,
        bool? areBeside = null, bool? haveTwigs = null, bool areOnMarks = false)
    {
        Prepare(program, kind);
        groundTextures.SetGrain(program);
        if (kind is BatchKind.Plant or BatchKind.Thing or BatchKind.Fading)
            groundTextures.SetAround(program, FindGround());
        foreach (var batch in batches.Solid)
        {
            if (batch.Kind == kind && (areStones is null || batch.Mesh.IsStony == areStones) && (areBeside is null || batch.IsBeside == areBeside) && (haveTwigs is null || batch.Mesh.HasTwigs == haveTwigs)
                && (!areOnMarks || batch.IsOnMark))
            {
                if (areBeside == true && batch.Mesh.Crown.Length > 0)
                    program.Set("crown", batch.Mesh.Crown);
                if (areBeside == true)
                    program.Set("skirt", batch.Mesh.Skirt);
                // Leaves lie every way: of a crown without their backs one would see the bare heart.
                var hasLeaves = kind == BatchKind.Plant && batch.Mesh.Crown.Length > 0;
                if (hasLeaves)
                    Rlgl.DisableBackfaceCulling();
                // Instances before Unseen are left out here, though DrawShadows, which counts from
                // 0, may need them. With Unseen 3, Casters 8 and Count 10 the shadows get 0 to 7
                // and the picture 3 to 9.
                Draw(program, batch, batch.Unseen, batch.Count, part);
                if (hasLeaves)
                    Rlgl.EnableBackfaceCulling();
            }
        }
    }

    /// <summary>
    /// These batches are listed among the translucent ones, yet are painted with the solid things,
    /// before blending is turned on. They bring their own texture and get no lighting, so Prepare
    /// isn't used.
    /// </summary>
    private void PaintPictured()
    {
        foreach (var batch in batches.Translucent)
        {
            if (batch.Kind != BatchKind.Pictured || batch.Pictured is not { Texture: { } texture, Mesh: { } mesh })
                continue;
            var program = programs.Pictured;
            program.Use();
            program.Set("toClip", toClip);
            program.SetTexture("picture", 0, textures.Find(texture));
            program.Set("middle", mesh.Centre);
            program.Set("size", new Vector2(mesh.HalfSize.X, mesh.HalfSize.Y) * 2);
            Draw(program, batch, 0, batch.Count, MeshPart.All);
        }
    }

    // The grass comes first, because it hides much of the ground.
    private void PaintLand(in Frustum seen)
    {
        GroundMap? grown = null;
        foreach (var batch in batches.Solid)
        {
            if (!IsNextGrown(batch, ref grown))
                continue;
            var program = grown.Terrain.heath.A > 0 ? programs.Heath : programs.Grass;
            Prepare(program, BatchKind.Ground);
            groundTextures.Set(program, grown);
            batches.Feet.Set(program);
            blades.Draw(program, grown, camera, seen);
            Prepare(programs.Flowers, BatchKind.Ground);
            groundTextures.Set(programs.Flowers, grown);
            drifts.Draw(programs.Flowers, grown, camera, seen);
        }
        Prepare(programs.Ground, BatchKind.Ground);
        batches.Feet.Set(programs.Ground);
        GroundMap? shown = null;
        foreach (var batch in batches.Solid)
        {
            if (batch.Kind != BatchKind.Ground)
                continue;
            // Setting a land's textures is only needed when the land changes; neighbouring batches
            // of one land share them.
            if (MapOf(batch) != shown)
                groundTextures.Set(programs.Ground, shown = MapOf(batch));
            Draw(programs.Ground, batch, batch.Unseen, batch.Count, MeshPart.All);
        }
        PaintStrewn(seen);
    }

    // Whether it's the first of another land, on which something grows. Mirrors do without.
    private bool IsNextGrown(in Batch batch, [NotNullWhen(true)] ref GroundMap? map)
    {
        // Compares with the land before only. Batches of lands A, A, B give true for the first and
        // third, if something grows on both; in the order A, B, A the first land would come twice.
        if (batch.Kind != BatchKind.Ground || MapOf(batch) == map)
            return false;
        // Remembered even if nothing grows there, so that the next batch of the same land is
        // passed over at once.
        map = MapOf(batch);
        return camera != Mirror?.Camera && map.GrassDistance > 0 && map.Terrain.turf > 0;
    }

    // After the ground, onto which stones throw their shade.
    private void PaintStrewn(in Frustum seen)
    {
        Rlgl.EnableColorBlend();
        Blending.LayOver(Rlgl.SRC_ALPHA);
        GroundMap? map = null;
        foreach (var batch in batches.Solid)
        {
            if (!IsNextGrown(batch, ref map))
                continue;
            Prepare(programs.Strewn, BatchKind.Ground);
            groundTextures.Set(programs.Strewn, map);
            batches.Feet.Set(programs.Strewn);
            strewn.Draw(programs.Strewn, map, camera, seen);
        }
        // The mountains are painted next and are solid, so blending mustn't stay on.
        Rlgl.DisableColorBlend();
    }

    /// <summary>
    /// Only for batches of kind Ground: the cast fails for any other view, and the index if the
    /// mesh has no views.
    /// </summary>
    private static GroundMap MapOf(in Batch batch) => ((GroundView)batch.Mesh.Views[0].View).Map;

    /// <summary>
    /// The first ground in the list stands for all: where several lands are in sight, whoever asks
    /// here gets the heights and seed of that one. Null if no ground was gathered, which callers
    /// must expect.
    /// </summary>
    private GroundMap? FindGround()
    {
        foreach (var batch in batches.Solid)
        {
            if (batch.Kind == BatchKind.Ground)
                return MapOf(batch);
        }
        return null;
    }

    private void SetMirror(ShaderProgram program)
    {
        // The mirror's own picture can't show itself, as its texture is the one being drawn to.
        // The second number tells the shader whether there is a mirror: a height of 2.5 gives
        // (2.5, 1), none gives (0, 0).
        var shown = camera == Mirror?.Camera ? null : Mirror;
        program.Set("mirrorHeight", new Vector2(shown?.Height ?? 0, shown is null ? 0 : 1));
        if (shown is null)
            return;
        program.Set("toMirror", shown.ToClip);
        program.SetTexture("mirror", MirrorSlot, shown.Picture);
    }

    private void PaintTranslucent(ShaderProgram program, BatchKind kind)
    {
        Prepare(program, kind);
        if (kind == BatchKind.Water)
        {
            groundTextures.SetGrain(program);
            SetMirror(program);
        }
        else if (program == programs.Translucent)
        {
            // Fading near the ground needs the ground's heights. Without them, or with the setting
            // off, soak is 0 and no heights are bound.
            var ground = Quality.SoftParticles ? FindGround() : null;
            program.Set("soak", ground is null ? 0 : Soak);
            if (ground is not null)
                groundTextures.SetHeights(program, ground);
        }
        // Starts over after 10000 seconds, because a float grows coarse: near that value its steps
        // are already about a thousandth of a second.
        program.Set("time", (float)(Time.Now % 10000));
        foreach (var batch in batches.Translucent)
        {
            if (batch.Kind == kind)
                Draw(program, batch, 0, batch.Count, MeshPart.All);
        }
    }

    /// <returns>Whether there are any.</returns>
    private bool PaintMarks()
    {
        var isReady = false;
        foreach (var batch in batches.Translucent)
        {
            if (batch.Kind != BatchKind.Mark)
                continue;
            // The program is set up at the first mark found, so a picture without marks costs only
            // the search, and culling is left alone.
            if (!isReady)
            {
                SetPlaces(programs.Marks, toClip, isPlant: false);
                lighting.Set(programs.Marks, camera);
                var ground = FindGround();
                programs.Marks.Set("hasGround", ground is null ? 0f : 1);
                if (ground is not null)
                    groundTextures.SetHeights(programs.Marks, ground);
                Rlgl.DisableBackfaceCulling(); // of a slope that falls away one sees the lower side
                isReady = true;
            }
            programs.Marks.Set("isModel", batch.Pictured is MeshView or LightPool ? 0f : 1);
            // A mark that shows through is drawn twice, first with isThrough at 1 and then like
            // all others with 0.
            if (batch.Pictured is { ShowsThrough: true })
            {
                programs.Marks.Set("isThrough", 1f);
                Draw(programs.Marks, batch, 0, batch.Count, MeshPart.All);
            }
            programs.Marks.Set("isThrough", 0f);
            Draw(programs.Marks, batch, 0, batch.Count, MeshPart.All);
        }
        if (isReady)
            Rlgl.EnableBackfaceCulling();
        return isReady;
    }

    private void PaintFire()
    {
        foreach (var batch in batches.Translucent)
        {
            // Fire is shaped by the ground's heights too, so none is painted where no ground was
            // gathered.
            if (batch.Kind != BatchKind.Fire || FindGround() is not { } ground)
                continue;
            SetPlaces(programs.Fire, toClip, isPlant: false);
            lighting.Set(programs.Fire, camera);
            groundTextures.SetHeights(programs.Fire, ground);
            programs.Fire.Set("time", (float)(Time.Now % 10000));
            // From outside one sees its far half within, and the near one before it.
            Rlgl.SetCullFace(CullBack);
            // Since corners run clockwise, culling the library's back removes the sides that face
            // the viewer and leaves the far ones. The second call swaps this and leaves the
            // setting as the other passes need it.
            Draw(programs.Fire, batch, 0, batch.Count, MeshPart.All);
            Rlgl.SetCullFace(CullFront);
            Draw(programs.Fire, batch, 0, batch.Count, MeshPart.All);
        }
    }

    /// <summary>
    /// Makes the program current and gives it what all lit passes share. It has to come before
    /// values of the pass's own are set, and again for each program, since Draw may choose other
    /// programs by day than by night.
    /// </summary>
    private void Prepare(ShaderProgram program, BatchKind kind)
    {
        SetPlaces(program, toClip, kind == BatchKind.Plant);
        lighting.Set(program, camera);
        program.Set("toShadow", shadowMap.ToClip);
        program.Set("hasSamples", hasSamples ? 1f : 0);
        program.Set("glass", camera.GlassUpTo);
        program.Set("freed", camera.FreedAround);
        // The focus is lowered from head to middle unless faces are shown: (2, 1.7, 5) becomes (2,
        // 1, 5). The fourth number is the foe's, or 0 if there is no focus.
        fighters[0] = new Vector4((camera.Focus ?? default) - new Vector3(0, camera.ShowsFaces ? 0 : HeadToMiddle, 0), camera.Focus is null ? 0 : camera.Foe.W);
        fighters[1] = camera.Foe;
        program.Set("fighters", fighters);
        program.SetTexture("shadowMap", 1, shadowMap.Texture);
        program.Set("shadowStep", shadowMap.TexelSize);
        var softness = Quality.Shadows == ShadowKind.Soft ? 1 : 0;
        // The third number is 1 while there are shadows; without them all four are 0. It must be
        // set either way, or a program would keep the value of an earlier picture.
        program.Set("shadow", hasShadows ? new Vector4(shadowMap.TexelShare, softness, 1, shadowMap.Bias) : default);
    }

    private void DrawShadows(ShaderProgram program, MeshPart part, bool isPlant)
    {
        SetPlaces(program, shadowMap.ToClip, isPlant);
        if (isPlant)
            program.Set("sunWay", lighting.SunWay);
        foreach (var batch in batches.Solid)
        {
            // Reads as: whether the batch is a plant differs from whether plants are wanted.
            // Batches without casters are skipped as well.
            if (batch.Casters == 0 || batch.Kind == BatchKind.Plant != isPlant)
                continue;
            if (batch.Kind == BatchKind.Ground)
                program.Set("sunk", lighting.GroundSinks);
            Draw(program, batch, 0, batch.Casters, part);
            // Values stay in a program between calls, so without this the batches after the ground
            // would be sunk too.
            if (batch.Kind == BatchKind.Ground)
                program.Set("sunk", Vector3.Zero);
        }
    }

    /// <summary>
    /// The target's matrix is the sun's for shadows and the camera's otherwise. Plants also read
    /// their instances from a texture and need wind and focus; other kinds get their rows in Draw,
    /// so they are done after the matrix.
    /// </summary>
    private void SetPlaces(ShaderProgram program, Matrix4x4 toTarget, bool isPlant)
    {
        program.Use();
        program.Set("toClip", toTarget);
        if (!isPlant)
            return;
        program.SetTexture("instances", 0, batches.Instances.Id);
        // The first two numbers make a direction of length 1, as 0.64 + 0.36 = 1; the strength
        // comes third and the wrapped time last.
        program.Set("wind", new Vector4(0.8f, 0.6f, Surroundings.Current.Wind, (float)(Time.Now % 10000)));
        program.Set("eye", camera.Transform.Position);
        program.Set("focus", new Vector4(camera.Focus ?? default, camera.Focus is null ? 0 : 1));
        program.Set("shown", camera.Shown);
    }

    /// <summary>
    /// Opacity is 0 when a lens is at work, so that Glare can tell from the picture where the sky
    /// is free. The seed is null if no ground was gathered.
    /// </summary>
    private void DrawSky(float opacity)
    {
        programs.Sky.Use();
        lighting.Set(programs.Sky, camera);
        groundTextures.SetGrain(programs.Sky);
        sky.Draw(programs.Sky, camera, FindGround()?.Terrain.seed, opacity);
    }

    /// <summary>
    /// Draws the instances from the first index up to, but not including, the second. The program
    /// must be current and prepared already.
    /// </summary>
    private void Draw(ShaderProgram program, in Batch batch, int from, int to, MeshPart part)
    {
        if (from == to || part == MeshPart.Bending && !batch.Mesh.IsBending)
            return;
        program.Set("stride", batch.Stride);
        if (batch.Kind == BatchKind.Plant)
        {
            // Plants go in one call however many they are, because the shader fetches their rows
            // from the texture, beginning at this one.
            program.Set("first", batch.First + from * batch.Stride);
            batch.Mesh.Draw(to - from, part);
            return;
        }
        program.Set("first", 0);
        // Other kinds get their rows as values, which limits a call. With 5 rows each, 48
        // instances fit, so 100 are drawn as 48, 48 and 4. At least one is taken, or the loop
        // would never advance.
        var most = Math.Max(1, RowsPerCall / batch.Stride);
        for (var i = from; i < to; i += most)
        {
            var some = Math.Min(most, to - i);
            program.Set("rows", batches.Instances.Rows(batch.First + i * batch.Stride, some * batch.Stride));
            batch.Mesh.Draw(some, part);
        }
    }
}
