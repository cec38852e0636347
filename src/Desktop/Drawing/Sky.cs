using System.Numerics;
using Engine;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>What is seen behind everything else. Its clouds drift.</summary>
internal sealed class Sky
{
    private const double CloudSpeed = 0.0015; // a quarter of the sky in a day of the game
    private const double BetweenLands = 1.7;

    private readonly CloudMap clouds = new();
    private readonly uint emptyArray = Rlgl.LoadVertexArray();

    // Another sky at each start and over each land.
    private readonly double start = Time.Provider.GetLocalNow().TimeOfDay.TotalSeconds;
    private double turn;

    /// <param name="land">The seed of the land below; none if there is none.</param>
    public void Draw(ShaderProgram program, Camera camera, int? land, float opacity)
    {
        Matrix4x4.Invert(camera.ViewMatrix * camera.ProjectionMatrix, out var fromClip);
        program.Set("fromClip", fromClip);
        program.Set("clearHorizon", Lighting.Light(Surroundings.Current.ClearHorizon ?? Surroundings.Current.Horizon));
        program.Set("opacity", opacity);
        program.SetTexture("clouds", 0, clouds.Texture);
        turn = land * BetweenLands ?? turn;
        var (sine, cosine) = Math.SinCos((start + Time.Now) * CloudSpeed + turn);
        program.Set("drift", new Vector2((float)cosine, (float)sine));
        var right = Vector3.Transform(Vector3.UnitX, camera.Transform.Rotation); // always level, wherever it looks
        program.Set("ahead", Vector2.Normalize(new Vector2(-right.Z, right.X)));
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Rlgl.EnableVertexArray(emptyArray);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }
}
