namespace Engine.Pictures;

/// <summary>A texture that a camera draws into: 3D in panels, icons, the small map. Its pixels stay with the window.</summary>
public sealed class CameraTexture(int width, int height) : Texture(width, height, TextureFormat.Colour, hasPixels: false)
{
    /// <summary>Draws once more, then keeps the picture until asked again. Off: it is drawn each frame.</summary>
    public bool IsStill { get; set; }

    public bool IsWanted { get; private set; } = true;

    public void Redraw() => IsWanted = true;

    public void MarkDrawn() => IsWanted = !IsStill;
}
