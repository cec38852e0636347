using System.Numerics;

namespace Engine.Pictures;

/// <summary>A flat picture that stands in the world.</summary>
[HookOrder(LateFrame = 70)]
public sealed class SpriteView : Component
{
    private readonly DrawList list = new();

    [Authored] private Vector2 size = Vector2.One;
    [Authored] private Colour tint = Colour.White;
    [Authored] private bool facesCamera = true;

    public Texture? Texture { get; set; }

    /// <summary>Metres.</summary>
    public Vector2 Size { get => size; set => size = value; }

    public Colour Tint { get => tint; set => tint = value; }

    public bool FacesCamera { get => facesCamera; set => facesCamera = value; }

    public int Order { get => list.Order; set => list.Order = value; }

    protected override void OnEnabled() => Overlay.Add(list);

    protected override void OnDisabled() => Overlay.Remove(list);

    protected override void OnLateFrame()
    {
        list.Clear();
        list.AddRectangle(new Rectangle(-size.X / 2, -size.Y / 2, size.X, size.Y), tint, Texture);
        var turn = facesCamera && Camera.Main is { } camera ? camera.Transform.Rotation : Transform.Rotation;
        var place = Matrix4x4.CreateScale(Transform.Scale) * Matrix4x4.CreateFromQuaternion(turn);
        place.Translation = Transform.Position;
        list.World = place;
    }
}
