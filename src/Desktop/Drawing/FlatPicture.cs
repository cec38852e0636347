/*
 * Draws the overlay's lists in three passes: those of negative order that lie behind the sheets,
 * the sheets with a place in the world, and the rest onto the screen. Each pass sorts its lists
 * into the shared sorted and depths, then draws between Begin and End, which take up and let go of
 * the program. A list's FlatBuffer catches up with it just before it is drawn. On the screen, the
 * lowest lists may come from a still picture, which is taken anew or mended only where it has
 * changed.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine;
using Engine.Devices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Draws flat lists: as sheets in the world while it is painted, and over everything at the end.</summary>
internal sealed class FlatPicture(TextureBuffers textures)
{
    private readonly ShaderProgram program = new("flat.vert", "flat.frag");
    private readonly StillPicture still = new();
    private readonly DrawList whole = new();
    private readonly List<DrawList> sorted = [];
    private readonly List<float> depths = [];
    /// <summary>
    /// Holds its keys weakly: a list that is gone takes its buffer along, whose finalizer then
    /// queues what it had on the graphics card.
    /// </summary>
    private readonly ConditionalWeakTable<DrawList, FlatBuffer> buffers = [];

    /// <summary>Draws into a target that is so many pixels large.</summary>
    public void DrawScreen(int width, int height)
    {
        var toClip = ScreenToClip;
        Sort(areBehindWorldSheets: false);
        // How many of the lowest lists the still picture stands in for; the loop further down
        // starts after them.
        var done = still.Follow(sorted);
        if (still.FindWorthy(sorted) is > 0 and var count)
        {
            TakePicture(count, toClip);
            done = count;
        }
        else if (done > 0 && still.Torn.Count > 0)
        {
            MendPicture(done, toClip);
        }
        // Taking or mending sets the viewport to the picture's size, so this must come after.
        Rlgl.Viewport(0, 0, width, height);
        Begin();
        if (done > 0)
        {
            // What was drawn onto nothing has its opacity in its colours already.
            Blend(Rlgl.ONE);
            Draw(still.Sheet, toClip);
            Blend(Rlgl.SRC_ALPHA);
        }
        for (var i = done; i < sorted.Count; i++)
            Draw(sorted[i], toClip);
        End();
    }

    /// <summary>What lies over the world, but under the sheets in it.</summary>
    public void DrawBehindWorldSheets()
    {
        Sort(areBehindWorldSheets: true);
        if (sorted.Count == 0)
            return;
        var toClip = ScreenToClip;
        Begin();
        foreach (var list in sorted)
            Draw(list, toClip);
        End();
    }

    /// <summary>Stretches a texture over the whole target.</summary>
    public void Fill(CameraTexture texture, int width, int height)
    {
        whole.Clear();
        // With the identity as its matrix this is in clip space already, where -1 to 1 is the
        // whole target.
        whole.AddRectangle(new Rectangle(-1, -1, 2, 2), Colour.White, texture);
        Rlgl.Viewport(0, 0, width, height);
        Begin();
        Draw(whole, Matrix4x4.Identity);
        End();
    }

    private void TakePicture(int count, Matrix4x4 toClip)
    {
        var texture = still.Begin(count);
        BeginPicture(texture);
        Rlgl.ClearScreenBuffers();
        for (var i = 0; i < count; i++)
            Draw(sorted[i], toClip);
        End();
        Rlgl.DisableFramebuffer();
        texture.MarkDrawn();
    }

    // Draws only what touches the places that have changed.
    private void MendPicture(int count, Matrix4x4 toClip)
    {
        BeginPicture(still.Texture);
        foreach (var area in still.Torn)
        {
            // The scissor bounds the clearing, too, so the rest of the picture stays. DrawWithin
            // leaves its own clips behind, so this is set anew for each area.
            Clip(area);
            Rlgl.ClearScreenBuffers();
            for (var i = 0; i < count; i++)
                DrawWithin(sorted[i], toClip, area);
        }
        End();
        Rlgl.DisableFramebuffer();
        still.Texture.MarkDrawn();
    }

    private void BeginPicture(CameraTexture texture)
    {
        Rlgl.EnableFramebuffer(textures.FindTarget(texture).Id);
        Rlgl.Viewport(0, 0, texture.Width, texture.Height);
        // Without opacity, so that the world shows through where no list has drawn.
        Rlgl.ClearColor(0, 0, 0, 0);
        Begin();
    }

    private void Blend(int source)
    {
        Blending.LayOver(source);
        // A change of the mode lets go of the program.
        program.Use();
    }

    /// <summary>Over everything else; whoever hangs a sheet in the world hides it when it can't be seen.</summary>
    public void DrawInWorld(Matrix4x4 view, Matrix4x4 projection)
    {
        var toClip = view * projection;
        SortByDepth(toClip);
        Begin();
        foreach (var list in sorted)
            Draw(list, list.World!.Value * toClip);
        End();
    }

    // Pixels from the bottom left to -1..1.
    private static Matrix4x4 ScreenToClip => Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 1) with { M41 = -1, M42 = -1 };

    private void Sort(bool areBehindWorldSheets)
    {
        sorted.Clear();
        depths.Clear();
        var lists = Overlay.Lists;
        for (var i = 0; i < lists.Count; i++)
        {
            // The comparison with 0 binds first: a negative order matches true, any other false.
            // As nearness is the same for all, equal orders keep the sequence of Overlay.Lists.
            if (lists[i] is { World: null, Batches.Length: > 0 } && lists[i].Order < 0 == areBehindWorldSheets)
                Insert(lists[i], 0);
        }
    }

    // The farthest first, for sheets let what lies behind them shine through.
    private void SortByDepth(Matrix4x4 toClip)
    {
        sorted.Clear();
        depths.Clear();
        var lists = Overlay.Lists;
        for (var i = 0; i < lists.Count; i++)
        {
            // With a perspective projection W grows with the distance ahead, so its negative puts
            // the farthest first: -10 comes before -3.
            if (lists[i] is { World: { } place, Batches.Length: > 0 })
                Insert(lists[i], -Vector4.Transform(new Vector4(place.Translation, 1), toClip).W);
        }
    }

    private void Insert(DrawList list, float nearness)
    {
        // Order counts before nearness. Equals are not passed, so the one inserted later is drawn
        // later and lies on top.
        var at = sorted.Count;
        while (at > 0 && (sorted[at - 1].Order, depths[at - 1]).CompareTo((list.Order, nearness)) > 0)
            at--;
        sorted.Insert(at, list);
        depths.Insert(at, nearness);
    }

    private void Begin()
    {
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Blend(Rlgl.SRC_ALPHA);
    }

    private static void End()
    {
        // Left on, the scissor would also cut what is drawn or cleared next.
        Rlgl.DisableScissorTest();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    private void Draw(DrawList list, Matrix4x4 toClip)
    {
        var buffer = buffers.GetOrCreateValue(list);
        buffer.Follow(list);
        program.Set("toClip", toClip);
        foreach (var batch in buffer.Calls)
        {
            // Clips are in screen pixels, which mean nothing on a sheet that hangs in the world.
            Clip(list.World is null ? batch.Clip : null);
            Use(batch.Texture);
            buffer.Draw(batch);
        }
    }

    private void DrawWithin(DrawList list, Matrix4x4 toClip, Rectangle area)
    {
        var buffer = buffers.GetOrCreateValue(list);
        buffer.Follow(list);
        program.Set("toClip", toClip);
        var parts = list.Parts;
        // Parts and calls both follow the order of the list's indices, so one walk through the
        // parts serves all calls.
        var part = 0;
        foreach (var batch in buffer.Calls)
        {
            Clip(batch.Clip is { } clip ? clip.Meet(area) : area);
            Use(batch.Texture);
            if (parts.IsEmpty)
            {
                buffer.Draw(batch);
                continue;
            }
            var end = batch.Start + batch.Count;
            // Say a part has 30 indices from 90 on, and two batches meet at 100: the first draws
            // 10 from 90, and after this step back the second draws 20 from 100.
            while (part > 0 && parts[part - 1].FirstIndex + parts[part - 1].IndexCount > batch.Start)
                part--; // one that two batches share
            for (; part < parts.Length && parts[part].FirstIndex < end; part++)
            {
                ref readonly var drawn = ref parts[part];
                var meeting = drawn.Area.Meet(area);
                if (meeting.Width <= 0 || meeting.Height <= 0)
                    continue;
                var from = Math.Max(drawn.FirstIndex, batch.Start);
                buffer.Draw(batch, from - batch.Start, Math.Min(drawn.FirstIndex + drawn.IndexCount, end) - from);
            }
        }
    }

    private void Use(Texture? texture)
    {
        program.Set("kind", texture is null ? 0 : texture.Format == TextureFormat.Colour ? 1 : 2);
        program.Set("fromBelow", texture is CameraTexture ? 1 : 0);
        if (texture is not null)
            program.SetTexture("picture", 0, textures.Find(texture));
    }

    private static void Clip(Rectangle? clip)
    {
        if (clip is not { } area)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        // Edges are rounded, not sizes, so that neighbours meet: 10.4 to 15.8 becomes 10 to 16,
        // and a clip that begins at 15.8 starts at 16, too.
        var x = (int)MathF.Round(area.X);
        var y = (int)MathF.Round(area.Y);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, (int)MathF.Round(area.Right) - x, (int)MathF.Round(area.Top) - y);
    }
}
