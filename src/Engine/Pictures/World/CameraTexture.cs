namespace Engine.Pictures;

/// <summary>A texture that a camera draws into: 3D in panels, icons, the small map. Its pixels stay with the window.</summary>
public sealed class CameraTexture(int width, int height) : Texture(width, height, TextureFormat.Colour, hasPixels: false)
{
    /// <summary>Draws once more, then keeps the picture until asked again. Off: it is drawn each frame.</summary>
    public bool IsStill { get; set; }

    /// <summary>Without stairs along the edges of what is drawn. It is drawn here first.</summary>
    public CameraTexture? Rough { get; private init; }

    /// <summary>How often its details are halved where it is shown. Its sides must be powers of two.</summary>
    public float Softness { get; init; }

    public static CameraTexture MakeSmooth(int width, int height) => new(width, height) { Rough = new(width, height) };

    public bool IsWanted { get; private set; } = true;

    public void Redraw() => IsWanted = true;

    public void MarkDrawn() => IsWanted = !IsStill;
}
