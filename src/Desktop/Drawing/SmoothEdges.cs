using System.Numerics;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Draws a picture once more, without stairs along its edges. Costs far less than several samples a pixel.</summary>
internal sealed class SmoothEdges
{
    private readonly ShaderProgram program = new("glare.vert", "smooth.frag");
    private readonly uint emptyArray = Rlgl.LoadVertexArray();

    /// <param name="isOpaque">Whatever the picture says: nothing lies behind it.</param>
    public void Draw(Texture2D picture, bool isOpaque)
    {
        Rlgl.Viewport(0, 0, picture.Width, picture.Height);
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(emptyArray);
        program.Use();
        program.SetTexture("picture", 0, picture.Id);
        program.Set("texel", new Vector2(1f / picture.Width, 1f / picture.Height));
        program.Set("leastCover", isOpaque ? 1f : 0f);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.EnableColorBlend();
    }
}
