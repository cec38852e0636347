using System.Numerics;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>Lays over the world what a lens adds. Most of it is worked out with a sixteenth of the pixels.</summary>
internal sealed class Glare
{
    private const int Share = 4;
    private const int ShareAround = 8;

    private readonly ShaderProgram pick = new("glare.vert", "glare.frag", "PICK");
    private readonly ShaderProgram average = new("glare.vert", "glare.frag", "AVERAGE");
    private readonly ShaderProgram spread = new("glare.vert", "glare.frag", "SPREAD");
    private readonly ShaderProgram lay = new("glare.vert", "glare.frag", "LAY");
    private readonly uint emptyArray = Rlgl.LoadVertexArray();
    private RenderTexture2D whole;
    private RenderTexture2D first;
    private RenderTexture2D second;
    private RenderTexture2D around;
    private RenderTexture2D halfAround;

    /// <summary>The world has been drawn to the target, and its sky has no opacity.</summary>
    public void Draw(Lens lens, Camera camera, Lighting lighting, int left, int bottom, int width, int height, uint target, Action restoreTarget)
    {
        if (whole.Texture.Width != width || whole.Texture.Height != height)
            Make(width, height);
        Pixels.Copy(target, left, bottom, width, height, whole.Id);
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(emptyArray);

        var sun = FindSun(camera, lighting) * new Vector3(1, 1, lens.Beams);
        Begin(pick, first, whole.Texture, sun);
        pick.Set("brightest", float.Lerp(0.55f, 0.75f, lighting.Night)); // by day all that lies in the sun has a soft glow
        Rlgl.DrawVertexArray(0, 3);
        Spread(first, second, sun, sun.Z, 1);
        if (lighting.Night > 0)
            Spread(first, second, sun, 0, Math.Max(1, height / 360f)); // a halo in the dark, as wide on every screen
        Begin(average, around, whole.Texture, sun);
        Rlgl.DrawVertexArray(0, 3);
        Spread(around, halfAround, sun, 0, height / 450f); // a sixteenth of the picture's height

        restoreTarget();
        Rlgl.Viewport(left, bottom, width, height);
        lay.Use();
        lay.SetTexture("picture", 0, first.Texture.Id);
        lay.SetTexture("whole", 1, whole.Texture.Id);
        lay.SetTexture("around", 2, around.Texture.Id);
        // By night and in smoke all is closer together.
        lay.Set("clearness", lens.Clearness * (1 + 0.6f * Math.Max(lighting.Night, Surroundings.Current.Smoke)));
        lay.Set("amount", new Vector2(lens.Glow * (0.25f + 7f * lighting.Night), lens.Corners));
        lay.Set("dark", lighting.Night);
        lay.Set("low", lighting.Low);
        lay.Set("sunColour", lighting.SunColour * 0.22f);
        Rlgl.DrawVertexArray(0, 3);
        for (var slot = 2; slot >= 0; slot--)
        {
            Rlgl.ActiveTextureSlot(slot);
            Rlgl.DisableTexture();
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
    }

    // Up and down, then across, which softens the beams of a low sun; "step" says how far apart pixels are asked.
    private void Spread(RenderTexture2D what, RenderTexture2D half, Vector3 sun, float beam, float step)
    {
        Begin(spread, half, what.Texture, sun);
        spread.Set("way", Vector2.UnitY * step);
        spread.Set("beam", beam);
        Rlgl.DrawVertexArray(0, 3);
        Begin(spread, what, half.Texture, sun);
        spread.Set("way", Vector2.UnitX * (beam > 0 ? 2 : step)); // a beam between two mountains has no hard edge
        spread.Set("beam", 0f);
        Rlgl.DrawVertexArray(0, 3);
    }

    private static void Begin(ShaderProgram program, RenderTexture2D target, Texture2D picture, Vector3 sun)
    {
        Rlgl.EnableFramebuffer(target.Id);
        Rlgl.Viewport(0, 0, target.Texture.Width, target.Texture.Height);
        program.Use();
        program.SetTexture("picture", 0, picture.Id);
        program.Set("texel", new Vector2(1f / picture.Width, 1f / picture.Height));
        program.Set("wide", (float)picture.Width / picture.Height);
        program.Set("sun", sun);
    }

    // In the picture, 0 to 1 from the bottom left. High in the sky it sends no beams, nor from behind.
    private static Vector3 FindSun(Camera camera, Lighting lighting)
    {
        var ahead = Vector3.Dot(camera.Transform.Forward, lighting.SunPlace);
        if (ahead < 0.2f)
            return default;
        var seen = Vector4.Transform(new Vector4(lighting.SunPlace, 0), camera.ViewMatrix * camera.ProjectionMatrix);
        return new Vector3(seen.X / seen.W * 0.5f + 0.5f, seen.Y / seen.W * 0.5f + 0.5f, Math.Min((ahead - 0.2f) * 3, 1) * (0.25f + 0.75f * lighting.Low));
    }

    private void Make(int width, int height)
    {
        if (whole.Id != 0)
        {
            Raylib.UnloadRenderTexture(whole);
            Raylib.UnloadRenderTexture(first);
            Raylib.UnloadRenderTexture(second);
            Raylib.UnloadRenderTexture(around);
            Raylib.UnloadRenderTexture(halfAround);
        }
        whole = Targets.Make(width, height);
        first = Targets.MakeFine(width / Share, height / Share);
        second = Targets.MakeFine(width / Share, height / Share);
        around = Targets.MakeFine(width / ShareAround, height / ShareAround);
        halfAround = Targets.MakeFine(width / ShareAround, height / ShareAround);
    }
}
