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
    private readonly ShaderProgram translucent = new("world.vert", "world.frag", "THING", "BEND", "SOFT");
    private readonly ShaderProgram dissolving = new("world.vert", "world.frag", "THING", "BEND", "DISSOLVE");
    private readonly ShaderProgram fading = new("world.vert", "world.frag", "THING", "FADE");
    private readonly ShaderProgram plants = new("world.vert", "world.frag", "PLANT");
    private readonly ShaderProgram stiffShadows = new("world.vert", "shadow.frag", "THING", "SHADOW");
    private readonly ShaderProgram bendingShadows = new("world.vert", "shadow.frag", "THING", "BEND", "SHADOW");
    private readonly ShaderProgram plantShadows = new("world.vert", "shadow.frag", "PLANT", "SHADOW");
    private readonly ShaderProgram sky = new("sky.vert", "sky.frag");
    private readonly ShadowMap shadowMap = new();
    private readonly Batches batches = new();
    private readonly Lighting lighting = new();
    private readonly uint emptyArray = Rlgl.LoadVertexArray();

    /// <summary>Draws to the current target, whose size in pixels is given.</summary>
    public void Draw(Camera camera, int left, int bottom, int width, int height, Action restoreTarget)
    {
        var toClip = camera.ViewMatrix * camera.ProjectionMatrix;
        var sun = Sun.Current;
        var hasShadows = sun is not null && Quality.Shadows != ShadowKind.None && camera.HasShadows;
        if (hasShadows)
            shadowMap.Aim(camera, sun!.Transform, Quality.ShadowPixels, Quality.ShadowDistance);
        batches.Gather(camera, new Frustum(toClip), hasShadows ? new Frustum(shadowMap.ToClip) : null);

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
        PaintAll(fading, BatchKind.Fading, camera, toClip, hasShadows);
        PaintAll(dissolving, BatchKind.Dissolving, camera, toClip, hasShadows);
        PaintAll(stiff, BatchKind.Thing, camera, toClip, hasShadows, MeshPart.Stiff);
        PaintAll(bending, BatchKind.Thing, camera, toClip, hasShadows, MeshPart.Bending);
        if (batches.Translucent.Count > 0)
        {
            Rlgl.EnableColorBlend();
            Blending.LayOver(Rlgl.SRC_ALPHA);
            Rlgl.DisableDepthMask();
            Prepare(translucent, BatchKind.Thing, camera, toClip, hasShadows);
            translucent.Set("time", (float)(Time.Now % 10000));
            foreach (var batch in batches.Translucent)
                Draw(translucent, batch, 0, batch.Count, MeshPart.All);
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

    private void PaintAll(ShaderProgram program, BatchKind kind, Camera camera, Matrix4x4 toClip, bool hasShadows, MeshPart part = MeshPart.All)
    {
        Prepare(program, kind, camera, toClip, hasShadows);
        foreach (var batch in batches.Solid)
        {
            if (batch.Kind == kind)
                Draw(program, batch, batch.Unseen, batch.Count, part);
        }
    }

    private void Prepare(ShaderProgram program, BatchKind kind, Camera camera, Matrix4x4 toClip, bool hasShadows)
    {
        SetPlaces(program, toClip, kind == BatchKind.Plant);
        lighting.Set(program, camera);
        if (kind == BatchKind.Plant)
            program.Set("focus", new Vector4(camera.Focus ?? default, camera.Focus is null ? 0 : 1));
        program.Set("toShadow", shadowMap.ToClip);
        program.SetTexture("shadowMap", 1, shadowMap.Texture);
        program.Set("shadowStep", shadowMap.TexelSize);
        var softness = Quality.Shadows == ShadowKind.Soft ? 2 : 0;
        program.Set("shadow", hasShadows ? new Vector4(shadowMap.TexelShare, softness, 1, shadowMap.Bias) : default);
    }

    private void DrawShadows(ShaderProgram program, MeshPart part, bool isPlant)
    {
        SetPlaces(program, shadowMap.ToClip, isPlant);
        foreach (var batch in batches.Solid)
        {
            if (batch.Casters > 0 && batch.Kind == BatchKind.Plant == isPlant)
                Draw(program, batch, 0, batch.Casters, part);
        }
    }

    private void SetPlaces(ShaderProgram program, Matrix4x4 toClip, bool isPlant)
    {
        program.Use();
        program.Set("toClip", toClip);
        if (!isPlant)
            return;
        program.SetTexture("instances", 0, batches.Instances.Id);
        program.Set("wind", new Vector4(0.8f, 0.6f, Surroundings.Current.Wind, (float)(Time.Now % 10000)));
    }

    private void DrawSky(Camera camera, Matrix4x4 toClip)
    {
        Matrix4x4.Invert(toClip, out var fromClip);
        sky.Use();
        lighting.Set(sky, camera);
        sky.Set("fromClip", fromClip);
        sky.Set("time", (float)(Time.Now % 10000));
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(emptyArray);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    private void Draw(ShaderProgram program, in Batch batch, int from, int to, MeshPart part)
    {
        if (from == to || part == MeshPart.Bending && !batch.Mesh.IsBending)
            return;
        program.Set("stride", batch.Stride);
        if (batch.Kind == BatchKind.Plant)
        {
            program.Set("first", batch.First);
            batch.Mesh.Draw(to, part);
            return;
        }
        program.Set("first", 0);
        var most = Math.Max(1, RowsPerCall / batch.Stride);
        for (var i = from; i < to; i += most)
        {
            var some = Math.Min(most, to - i);
            program.Set("rows", batches.Instances.Rows(batch.First + i * batch.Stride, some * batch.Stride));
            batch.Mesh.Draw(some, part);
        }
    }
}
