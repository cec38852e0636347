/*
 * Hands the wind and the camera's focus and foe to a program, which must already be in use.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>What moves grass and flowers, see standing.glsl.</summary>
internal static class Standing
{
    public static void Set(ShaderProgram program, Camera camera)
    {
        // The direction (0.8, 0.6) has length 1. Time wraps while still a double, as a large float
        // would move in jerks.
        program.Set("wind", new Vector4(0.8f, 0.6f, Surroundings.Current.Wind, (float)(Time.Now % 10000)));
        // Without a focus, a point endlessly far below stands in.
        program.Set("focus", camera.Focus ?? new Vector3(0, float.MinValue, 0));
        program.Set("foe", camera.Focus is null ? default : camera.Foe);
    }
}
