/*
 * Sets up a plane that fills with a computed picture, a dark wall one unit behind it and a plate
 * with instructions. Show does it all once; how the tiles move is left to the SplitPlane
 * component, which gets its texture here.
 */
using Engine.Devices;

namespace Showroom;

/// <summary>A picture of tiles that flee from the pointer.</summary>
internal static class Surface
{
    private const int Width = 608;
    private const int Height = 336;

    public static void Show()
    {
        var camera = Room.Open(new Vector3(0, 10, -8), new Vector3(0, 10, 0));
        var plane = new GameObject("Plane").Add<SplitPlane>();
        // The 8 is the distance from the camera at z -8 to the plane at z 0, so it has to change
        // along with either.
        var height = 2 * 8 * camera.HalfHeight;
        plane.Transform.Position = new Vector3(0, 10, 0);
        plane.Transform.LocalScale = new Vector3(height * Screen.Aspect, height, 1);
        var wall = Definition.Make<Model>("Wall");
        wall.shapes.Add(new ModelShape { size = new Vector3(60, 40, 0.2f), colour = "#161c28", mottle = 0 });
        var behind = new GameObject("Wall").Add<ModelView>();
        (behind.Model, behind.Transform.Position) = (wall, new Vector3(0, 10, 1));
        Room.Widget("Plate", Canvas.Make("Screen").GameObject, new Vector2(24, 24), null,
            "The picture flees from the pointer. Go to a corner, and it comes back at the other side.");
        plane.Texture = new Texture(Width, Height);
        var colours = new Colour[Width * Height];
        for (var i = 0; i < colours.Length; i++)
        {
            // The rings' centre lies at half the width and a third of the height: pixel 0 is at
            // (-304, -112) from it.
            var way = new Vector2(i % Width - Width / 2, i / Width - Height / 3);
            var ring = 0.5f + 0.5f * MathF.Sin(way.Length() / 9);
            // The product is a float before the division, so the weight grows smoothly from 0 at
            // the first pixel instead of being cut to whole numbers.
            colours[i] = Colour.Mix(new Colour(0.1f, 0.3f, 0.5f), new Colour(1, 0.8f, 0.4f), ring * i / colours.Length);
        }
        plane.Texture.SetColours(colours);
    }
}
