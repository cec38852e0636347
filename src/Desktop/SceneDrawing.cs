/*
 * Draws one frame of the open scenes as seen by Camera.Main. Draw clears the screen, puts the
 * camera's own matrices into the graphics library, and walks each scene's objects down through
 * their children. The walk draws a unit cube for an object, placed by its transform's matrix and
 * coloured by its name.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;
using Raylib_cs;
using Transform = Engine.Transform;

namespace Desktop;

/// <summary>Shows the active objects of the open scenes as boxes, each in a colour of its own.</summary>
internal static class SceneDrawing
{
    public static void Draw()
    {
        if (Camera.Main is not { } camera)
        {
            Raylib.ClearBackground(Color.Black);
            return;
        }
        var (red, green, blue) = (camera.BackgroundColour.R, camera.BackgroundColour.G, camera.BackgroundColour.B);
        Raylib.ClearBackground(new Color(red, green, blue, 1));
        // The two Set calls replace the matrices made from this camera. BeginMode3D is still
        // needed for the depth test and for saving the projection that EndMode3D brings back.
        Raylib.BeginMode3D(new Camera3D(Vector3.Zero, Vector3.UnitZ, Vector3.UnitY, 60, CameraProjection.Perspective));
        Set(MatrixMode.Projection, camera.ProjectionMatrix);
        Set(MatrixMode.ModelView, camera.ViewMatrix);
        Rlgl.DisableBackfaceCulling();
        foreach (var scene in Scenes.Open)
        {
            foreach (var item in scene.Objects)
                Draw(item.Transform);
        }
        Raylib.EndMode3D();
        // Only after EndMode3D, which sends off the cubes still waiting in the batch; culling
        // would otherwise apply to them.
        Rlgl.EnableBackfaceCulling();
    }

    private static unsafe void Set(MatrixMode mode, Matrix4x4 matrix)
    {
        Rlgl.MatrixMode(mode);
        Rlgl.LoadIdentity();
        // No transposing: the rows of Matrix4x4 lie in memory as OpenGL expects its columns.
        Rlgl.MultMatrixf((float*)&matrix);
    }

    private static unsafe void Draw(Transform transform)
    {
        // Leaves out the whole branch, children included, whereas a camera loses only its own box.
        if (!transform.GameObject.ActiveInHierarchy)
            return;
        if (transform.GameObject.Get<Camera>() is null)
        {
            var matrix = transform.ToMatrix();
            Rlgl.PushMatrix();
            Rlgl.MultMatrixf((float*)&matrix);
            Raylib.DrawCubeV(Vector3.Zero, Vector3.One, ColourOf(transform.GameObject.Name));
            Raylib.DrawCubeWiresV(Vector3.Zero, Vector3.One, Color.Black);
            Rlgl.PopMatrix();
        }
        foreach (var child in transform.Children)
            Draw(child);
    }

    /// <summary>
    /// The remainder at each letter keeps the hue within 0 to 359 and the product far from
    /// overflow. "AB" gives 65, then (65 * 31 + 66) % 360 = 281; an empty name gives 0. Equal names
    /// share a colour.
    /// </summary>
    private static Color ColourOf(string name)
    {
        var hue = 0;
        foreach (var letter in name)
            hue = (hue * 31 + letter) % 360;
        return Raylib.ColorFromHSV(hue, 0.6f, 0.9f);
    }
}
