using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Draws flat lists: as sheets in the world while it is painted, and over everything at the end.</summary>
internal sealed unsafe class FlatPicture(TextureBuffers textures)
{
    private readonly ShaderProgram program = new("flat.vert", "flat.frag");
    private readonly List<DrawList> sorted = [];
    private FlatVertex[] vertices = new FlatVertex[4096];
    private uint arrayId;
    private uint bufferId;
    private int room;

    public void DrawScreen()
    {
        // Pixels from the bottom left to -1..1.
        var toClip = Matrix4x4.CreateScale(2f / Screen.Width, 2f / Screen.Height, 1);
        toClip.Translation = new Vector3(-1, -1, 0);
        Sort();
        Begin();
        foreach (var list in sorted)
        {
            if (list.World is null)
                Draw(list, toClip);
        }
        End();
    }

    public void DrawInWorld(Matrix4x4 toClip)
    {
        Sort();
        Begin();
        Rlgl.EnableDepthTest();
        Rlgl.DisableDepthMask();
        foreach (var list in sorted)
        {
            if (list.World is { } place)
                Draw(list, place * toClip);
        }
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        End();
    }

    private void Sort()
    {
        sorted.Clear();
        foreach (var list in Overlay.Lists)
        {
            if (list.Batches.Length == 0)
                continue;
            var at = sorted.Count;
            while (at > 0 && sorted[at - 1].Order > list.Order)
                at--;
            sorted.Insert(at, list);
        }
    }

    private void Begin()
    {
        program.Use();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableColorBlend();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    private static void End()
    {
        Rlgl.DisableScissorTest();
        Rlgl.ActiveTextureSlot(0);
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    private void Draw(DrawList list, Matrix4x4 toClip)
    {
        var count = list.Indices.Length;
        if (count > vertices.Length)
            Array.Resize(ref vertices, (int)BitOperations.RoundUpToPowerOf2((uint)count));
        var source = list.Vertices;
        for (var i = 0; i < count; i++)
            vertices[i] = source[list.Indices[i]];
        Upload(count);
        program.Set("toClip", toClip);
        foreach (var batch in list.Batches)
        {
            Clip(list.World is null ? batch.Clip : null);
            program.Set("kind", batch.Texture is null ? 0 : batch.Texture.Format == TextureFormat.Colour ? 1 : 2);
            if (batch.Texture is not null)
                program.SetTexture("picture", 0, textures.Find(batch.Texture));
            Rlgl.EnableVertexArray(arrayId);
            Rlgl.DrawVertexArray(batch.FirstIndex, batch.IndexCount);
        }
    }

    private static void Clip(Rectangle? clip)
    {
        if (clip is not { } area)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        var x = (int)MathF.Round(area.X);
        var y = (int)MathF.Round(area.Y);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(x, y, (int)MathF.Round(area.Right) - x, (int)MathF.Round(area.Top) - y);
    }

    private void Upload(int count)
    {
        fixed (FlatVertex* first = vertices)
        {
            if (count <= room)
            {
                Rlgl.UpdateVertexBuffer(bufferId, first, count * sizeof(FlatVertex), 0);
                return;
            }
            if (arrayId != 0)
            {
                Rlgl.UnloadVertexArray(arrayId);
                Rlgl.UnloadVertexBuffer(bufferId);
            }
            room = vertices.Length;
            arrayId = Rlgl.LoadVertexArray();
            Rlgl.EnableVertexArray(arrayId);
            bufferId = Rlgl.LoadVertexBuffer(first, room * sizeof(FlatVertex), true);
        }
        Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, sizeof(FlatVertex), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(FlatVertex), 8);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(FlatVertex), 16);
        for (uint i = 0; i < 3; i++)
            Rlgl.EnableVertexAttribute(i);
    }
}
