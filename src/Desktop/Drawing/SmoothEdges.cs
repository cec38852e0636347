using System.Numerics;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Draws a picture once more, without stairs along its edges. Costs far less than several samples a pixel.</summary>
internal sealed class SmoothEdges
{
    private readonly ShaderProgram program = new("glare.vert", "smooth.frag");
    private readonly uint emptyArray = Rlgl.LoadVertexArray();

    public void Draw(Texture2D picture)
    {
        Rlgl.Viewport(0, 0, picture.Width, picture.Height);
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(emptyArray);
        program.Use();
        program.SetTexture("picture", 0, picture.Id);
        program.Set("texel", new Vector2(1f / picture.Width, 1f / picture.Height));
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.DisableTexture();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.EnableColorBlend();
    }
}
