using System.Numerics;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>At night the air around each lamp and each house shines, so that one sees from afar where it's warm.</summary>
internal sealed class Halos
{
    private const int Most = 48; // see the shader
    private const float Farthest = 220;
    private const float BeaconFarthest = 15; // by a lamp's range: what one finds the way by
    private const float Width = 0.018f; // by the square of a lamp's range: a metre for a lantern, four for a house
    private const float Brightness = 0.016f; // for each metre of its range: of a village one sees the houses first
    private const float Before = 0.35f; // of its range, or a house would hide its own

    // One that somebody carries is small, and his legs hide it.
    private const float CarriedWidth = 0.75f;
    private const float CarriedBrightness = 0.65f;
    private const float CarriedBefore = 0.2f; // metres

    private readonly ShaderProgram program = new("halo.vert", "halo.frag");
    private readonly uint emptyArray = Rlgl.LoadVertexArray();
    private readonly Vector4[] places = new Vector4[Most];
    private readonly Vector4[] colours = new Vector4[Most];

    /// <summary>After everything solid, which hides them.</summary>
    public void Draw(Camera camera, in Frustum seen, in Matrix4x4 toClip, float night)
    {
        var count = Find(camera.Transform.Position, seen, night);
        if (count == 0)
            return;
        program.Use();
        program.Set("toClip", toClip);
        program.Set("right", Vector3.Transform(Vector3.UnitX, camera.Transform.Rotation));
        program.Set("up", Vector3.Transform(Vector3.UnitY, camera.Transform.Rotation));
        program.Set("places", places.AsSpan(0, count));
        program.Set("colours", colours.AsSpan(0, count));
        Rlgl.EnableColorBlend();
        Blending.LayOver(Rlgl.ONE);
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        program.Use(); // a change of the mode lets go of it
        Rlgl.EnableVertexArray(emptyArray);
        Rlgl.DrawVertexArray(0, count * 6);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    private int Find(Vector3 eye, in Frustum seen, float night)
    {
        var count = 0;
        var carried = CarriedBrightness * (1 - Math.Min(2 * Surroundings.Current.Smoke, 0.8f)); // all is orange there, and whoever carries it would be lost behind a veil
        foreach (var lamp in PointLight.All)
        {
            var place = lamp.Transform.Position;
            var width = lamp.IsForTheDark ? CarriedWidth : lamp.Range * lamp.Range * Width;
            var way = eye - place;
            var distance = way.Length();
            // Whoever stands in it sees the lens' halo around the windows instead.
            var strength = Math.Clamp(distance / width - 1, 0, 1) * Math.Clamp((Math.Max(Farthest, lamp.Range * BeaconFarthest) - distance) / 40, 0, 1);
            if (strength <= 0 || !seen.Meets(place, width))
                continue;
            places[count] = new Vector4(place + way * ((lamp.IsForTheDark ? CarriedBefore : lamp.Range * Before) / distance), width);
            var light = lamp.Colour;
            colours[count] = new Vector4(light.R, light.G * 0.85f, light.B * (light.B > light.R ? 1 : 0.6f), night * strength * (lamp.IsForTheDark ? carried : Math.Min(Brightness * lamp.Range * lamp.Strength, 0.42f)));
            if (++count == Most)
                break;
        }
        return count;
    }
}
