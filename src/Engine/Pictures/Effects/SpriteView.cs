/*
 * Draws a picture as a sheet in the world through its own DrawList, which Overlay holds only while
 * the component is enabled. Each late frame empties the list, adds the picture again in up to four
 * pieces and sets World, so a changed size, tint or offset shows from the next late frame on.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>A flat picture that stands in the world.</summary>
[HookOrder(LateFrame = 70)]
public sealed class SpriteView : Component, ISurface
{
    private readonly DrawList list = new();

    [Authored] private Vector2 size = Vector2.One;
    [Authored] private Colour tint = Colour.White;
    [Authored] private bool facesCamera = true;

    public Texture? Texture { get; set; }

    /// <summary>Metres.</summary>
    public Vector2 Size { get => size; set => size = value; }

    /// <summary>Where the picture begins, in its own widths and heights. What leaves on one side comes back on the other.</summary>
    public Vector2 Offset { get; set; }

    public Colour Tint { get => tint; set => tint = value; }

    public bool FacesCamera { get => facesCamera; set => facesCamera = value; }

    public int Order { get => list.Order; set => list.Order = value; }

    protected override void OnEnabled() => Overlay.Add(list);

    protected override void OnDisabled() => Overlay.Remove(list);

    protected override void OnLateFrame()
    {
        list.Clear();
        AddPicture();
        var turn = facesCamera && Camera.Main is { } camera ? camera.Transform.Rotation : Transform.Rotation;
        var place = Matrix4x4.CreateScale(Transform.Scale) * Matrix4x4.CreateFromQuaternion(turn);
        place.Translation = Transform.Position;
        list.World = place;
    }

    private void AddPicture()
    {
        var x = Offset.X - MathF.Floor(Offset.X);
        var y = Offset.Y - MathF.Floor(Offset.Y);
        // With x = 0.25 and y = 0 this piece shows the texture from 0.25 on, and the next its
        // first quarter at the right edge; the last two have no height and are dropped.
        Add(new Rectangle(x, 0, 1 - x, 1 - y), 0, y);
        Add(new Rectangle(0, 0, x, 1 - y), 1 - x, y);
        Add(new Rectangle(x, 1 - y, 1 - x, y), 0, 0);
        Add(new Rectangle(0, 1 - y, x, y), 1 - x, 0);
    }

    private void Add(Rectangle part, float fromLeft, float fromTop)
    {
        if (part.Width <= 0 || part.Height <= 0)
            return;
        // fromTop counts downwards but y grows upwards, so the height is taken off too to reach
        // the lower edge.
        var place = new Vector2(fromLeft - 0.5f, 0.5f - fromTop - part.Height) * size;
        list.AddRectangle(new Rectangle(place.X, place.Y, part.Width * size.X, part.Height * size.Y), tint, Texture, part);
    }
}
