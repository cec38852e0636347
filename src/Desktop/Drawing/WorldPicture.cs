using System.Numerics;
using Engine;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Draws what one camera sees: gathers it, lets the sun cast its shadows, then paints.</summary>
internal sealed class WorldPicture
{
    private const int CullBack = 1;
    private const int CullFront = 0;

    // What fits into the rows of one call, see the shader.
    private const int RowsPerCall = 240;

    private readonly ShaderProgram stiff = new("world.vert", "world.frag", "THING");
    private readonly ShaderProgram bending = new("world.vert", "world.frag", "THING", "BEND");
    private readonly ShaderProgram dissolving = new("world.vert", "world.frag", "THING", "BEND", "DISSOLVE");
    private readonly ShaderProgram plants = new("world.vert", "world.frag", "PLANT");
    private readonly ShaderProgram stiffShadows = new("world.vert", "shadow.frag", "THING", "SHADOW");
    private readonly ShaderProgram bendingShadows = new("world.vert", "shadow.frag", "THING", "BEND", "SHADOW");
    private readonly ShaderProgram plantShadows = new("world.vert", "shadow.frag", "PLANT", "SHADOW");
    private readonly ShaderProgram sky = new("sky.vert", "sky.frag");
    private readonly ShadowMap shadowMap = new();
    private readonly InstanceTexture instances = new();
    private readonly MeshBuffers meshes = new();
    private readonly List<Batch> batches = [];
    private readonly List<(View View, float Distance)> translucent = [];
    private readonly Vector4[] lampPlaces = new Vector4[8];
    private readonly Vector4[] lampColours = new Vector4[8];
    private readonly uint emptyArray = Rlgl.LoadVertexArray();
    private int solidBatches;

    /// <summary>Draws to the current target, whose size in pixels is given.</summary>
    public void Draw(Camera camera, int left, int bottom, int width, int height, Action restoreTarget)
    {
        var toClip = camera.ViewMatrix * camera.ProjectionMatrix;
        var sun = Sun.Current;
        var hasShadows = sun is not null && Quality.Shadows != ShadowKind.None && camera.HasShadows;
        if (hasShadows)
            shadowMap.Aim(camera, sun!.Transform, Quality.ShadowPixels, Quality.ShadowDistance);
        Gather(camera, new Frustum(toClip), hasShadows ? new Frustum(shadowMap.ToClip) : null);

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
            restoreTarget();
        }
        Rlgl.Viewport(left, bottom, width, height);
        if (camera.Background == CameraBackground.Sky)
            DrawSky(camera, toClip);

        PaintAll(plants, BatchKind.Plant, camera, toClip, hasShadows);
        PaintAll(dissolving, BatchKind.Dissolving, camera, toClip, hasShadows);
        PaintAll(stiff, BatchKind.Thing, camera, toClip, hasShadows, MeshPart.Stiff);
        PaintAll(bending, BatchKind.Thing, camera, toClip, hasShadows, MeshPart.Bending);
        if (solidBatches < batches.Count)
        {
            Rlgl.EnableColorBlend();
            Rlgl.SetBlendMode(BlendMode.Alpha);
            Rlgl.DisableDepthMask();
            for (var i = solidBatches; i < batches.Count; i++)
                Draw(bending, batches[i], batches[i].Count, MeshPart.All);
            Rlgl.EnableDepthMask();
        }
        Rlgl.ActiveTextureSlot(1);
        Rlgl.DisableTexture();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.SetCullFace(CullBack);
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.EnableColorBlend();
    }

    private void Gather(Camera camera, Frustum seen, Frustum? shadowed)
    {
        meshes.Clear();
        batches.Clear();
        instances.Clear();
        translucent.Clear();
        var eye = camera.Transform.Position;
        foreach (var view in View.All)
        {
            if (view.IsForcedOff || (camera.LayerMask >> view.GameObject.Layer & 1) == 0)
                continue;
            view.Prepare(camera);
            if (view.Mesh is not { IndexCount: > 0 } mesh)
                continue;
            FindBounds(view, mesh, out var centre, out var radius);
            var farthest = camera.LayerDistances?[view.GameObject.Layer] ?? 0;
            if (view.Visible > 0 && (farthest == 0 || view.Visible < farthest))
                farthest = view.Visible;
            if (farthest > 0 && Vector3.Distance(eye, centre) - radius > farthest)
                continue;
            if (!seen.Meets(centre, radius) && !(view.CastsShadow && shadowed?.Meets(centre, radius) == true))
                continue;
            if (view.IsTranslucent)
                translucent.Add((view, Vector3.DistanceSquared(eye, centre)));
            else
                meshes.Use(mesh).Views.Add(view);
        }
        foreach (var buffer in meshes.InUse)
            AddBatch(buffer);
        solidBatches = batches.Count;
        translucent.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        foreach (var (view, _) in translucent)
        {
            var mesh = view.Mesh!;
            var first = instances.Count;
            instances.Add(view, mesh);
            var size = InstanceTexture.SizeOf(mesh.BoneCount);
            batches.Add(new Batch(meshes.Find(mesh), first, size, (instances.Count - first) / size, 0, BatchKind.Thing));
        }
        instances.Upload();
    }

    // Those that cast shadows come first, so that both passes draw from one list.
    private void AddBatch(MeshBuffer buffer)
    {
        var first = instances.Count;
        var size = InstanceTexture.SizeOf(buffer.BoneCount);
        var kind = buffer.Sway > 0 && buffer.BoneCount == 1 ? BatchKind.Plant : BatchKind.Thing;
        foreach (var view in buffer.Views)
        {
            if (view.Material.dissolve > 0 && kind == BatchKind.Thing)
                kind = BatchKind.Dissolving;
            if (CastsShadow(view))
                instances.Add(view, view.Mesh!);
        }
        var casters = (instances.Count - first) / size;
        foreach (var view in buffer.Views)
        {
            if (!CastsShadow(view))
                instances.Add(view, view.Mesh!);
        }
        batches.Add(new Batch(buffer, first, size, (instances.Count - first) / size, casters, kind));
    }

    private static bool CastsShadow(View view) => view.CastsShadow && view.Material.dissolve < 0.5f;

    private static void FindBounds(View view, Mesh mesh, out Vector3 centre, out float radius)
    {
        if (view is ManyView many)
        {
            (centre, radius) = (many.Centre, many.Radius);
            return;
        }
        if (view.IsInWorld)
        {
            (centre, radius) = (mesh.Centre, mesh.Radius);
            return;
        }
        centre = view.Transform.ToWorld(mesh.Centre);
        var scale = Vector3.Abs(view.Transform.Scale);
        radius = mesh.Radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        if (mesh.BoneCount > 1)
        {
            // Worn things are where their wearer is, and limbs reach out.
            if (view is ModelView { Bones.Length: > 0 } shown)
                centre = shown.Bones[0].Position;
            radius *= 1.6f;
        }
    }

    private void PaintAll(ShaderProgram program, BatchKind kind, Camera camera, Matrix4x4 toClip, bool hasShadows, MeshPart part = MeshPart.All)
    {
        SetPlaces(program, toClip, kind == BatchKind.Plant);
        SetLight(program, camera);
        program.Set("toShadow", shadowMap.ToClip);
        program.SetTexture("shadowMap", 1, shadowMap.Texture);
        program.Set("shadowStep", shadowMap.TexelSize);
        var softness = Quality.Shadows == ShadowKind.Soft ? 2 : 0;
        program.Set("shadow", hasShadows ? new Vector4(shadowMap.TexelShare, softness, 1, shadowMap.Bias) : default);
        for (var i = 0; i < solidBatches; i++)
        {
            if (batches[i].Kind == kind)
                Draw(program, batches[i], batches[i].Count, part);
        }
    }

    private void DrawShadows(ShaderProgram program, MeshPart part, bool isPlant)
    {
        SetPlaces(program, shadowMap.ToClip, isPlant);
        for (var i = 0; i < solidBatches; i++)
        {
            if (batches[i].Casters > 0 && batches[i].Kind == BatchKind.Plant == isPlant)
                Draw(program, batches[i], batches[i].Casters, part);
        }
    }

    private void SetPlaces(ShaderProgram program, Matrix4x4 toClip, bool isPlant)
    {
        program.Use();
        program.Set("toClip", toClip);
        if (!isPlant)
            return;
        program.SetTexture("instances", 0, instances.Id);
        program.Set("wind", new Vector4(0.8f, 0.6f, Surroundings.Current.Wind, (float)(Time.Now % 10000)));
    }

    private void SetLight(ShaderProgram program, Camera camera)
    {
        var around = Surroundings.Current;
        var sun = Sun.Current;
        program.Set("eye", camera.Transform.Position);
        program.Set("sunWay", sun?.Transform.Forward ?? -Vector3.UnitY);
        program.Set("sunColour", sun is null ? default : Linear(sun.Colour) * sun.Strength * 1.75f);
        program.Set("zenith", Linear(around.Zenith));
        program.Set("horizon", Linear(around.Horizon));
        program.Set("skyLight", Linear(around.SkyLight) * 1.05f);
        program.Set("groundLight", Linear(around.GroundLight) * 0.9f);
        program.Set("haze", new Vector2(around.HazeStart, Math.Max(around.HazeEnd, around.HazeStart + 1)));
        program.Set("lampCount", FindLamps(camera.Transform.Position));
        program.Set("lampPlaces", lampPlaces);
        program.Set("lampColours", lampColours);
    }

    // The nearest lights, kept in order while they are found.
    private int FindLamps(Vector3 eye)
    {
        Span<float> distances = stackalloc float[lampPlaces.Length];
        var count = 0;
        foreach (var lamp in PointLight.All)
        {
            var place = lamp.Transform.Position;
            var distance = Vector3.Distance(place, eye) - lamp.Range;
            var at = count;
            while (at > 0 && distances[at - 1] > distance)
                at--;
            if (at == lampPlaces.Length)
                continue;
            count = Math.Min(count + 1, lampPlaces.Length);
            for (var i = count - 1; i > at; i--)
                (distances[i], lampPlaces[i], lampColours[i]) = (distances[i - 1], lampPlaces[i - 1], lampColours[i - 1]);
            var beat = (float)(Time.Now * 9 % 1000) + place.X;
            var waver = 1 + lamp.Flicker * 0.35f * (MathF.Sin(beat) * 0.5f + MathF.Sin(beat * 2.7f) * 0.3f + MathF.Sin(beat * 5.1f) * 0.2f);
            distances[at] = distance;
            lampPlaces[at] = new Vector4(place, lamp.Range);
            lampColours[at] = new Vector4(Linear(lamp.Colour) * lamp.Strength * 3 * waver, 1);
        }
        return count;
    }

    private void DrawSky(Camera camera, Matrix4x4 toClip)
    {
        Matrix4x4.Invert(toClip, out var fromClip);
        sky.Use();
        SetLight(sky, camera);
        sky.Set("fromClip", fromClip);
        sky.Set("time", (float)(Time.Now % 10000));
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(emptyArray);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    private void Draw(ShaderProgram program, in Batch batch, int count, MeshPart part)
    {
        if (part == MeshPart.Bending && !batch.Mesh.IsBending)
            return;
        program.Set("stride", batch.Stride);
        if (batch.Kind == BatchKind.Plant)
        {
            program.Set("first", batch.First);
            batch.Mesh.Draw(count, part);
            return;
        }
        program.Set("first", 0);
        var most = Math.Max(1, RowsPerCall / batch.Stride);
        for (var i = 0; i < count; i += most)
        {
            var some = Math.Min(most, count - i);
            program.Set("rows", instances.Rows(batch.First + i * batch.Stride, some * batch.Stride));
            batch.Mesh.Draw(some, part);
        }
    }

    private static Vector3 Linear(Colour colour) =>
        new(MathF.Pow(colour.R, 2.2f), MathF.Pow(colour.G, 2.2f), MathF.Pow(colour.B, 2.2f));

    private readonly record struct Batch(MeshBuffer Mesh, int First, int Stride, int Count, int Casters, BatchKind Kind);

    private enum BatchKind
    {
        Thing,
        Dissolving,
        Plant,
    }
}
