/*
 * Holds the settings for making a map's picture: its size, the camera and the kinds of things it
 * is made by.
 */
namespace Torvane;

/// <summary>How the picture of a map is made. Only settings; nothing reads them while playing.</summary>
public partial class MinimapCreator : Component
{
    public const int TEXTURE_WIDTH_AND_HEIGHT = 2048;
    public const int TEXTURE_DEPTH = 24;
    /// <summary>
    /// At 100 pixels per unit, a picture 2048 pixels wide spans 20.48 units.
    /// </summary>
    public const float SPRITE_PIXELS_PER_UNIT = 100;

    public BaseMapInfo? targetMapInfo;
    public DimensionType dimensionType;
    /// <summary>
    /// The constant is only the starting value; each component can have its own.
    /// </summary>
    public int widthAndHeight = TEXTURE_WIDTH_AND_HEIGHT;
    public int depth = TEXTURE_DEPTH;
    /// <summary>
    /// -1 has every bit set, so the mask leaves nothing out.
    /// </summary>
    public int cullingMask = -1;
    public Colour clearFlagsBackgroundColor = Colour.Black;
    public string minimapSuffix = "_minimap";
    public float cameraYPosition = 50;
    public float cameraZPosition = -1;
    public bool makeByTerrain;
    public bool makeByCollider = true;
    public bool makeByCollider2D = true;
    public bool makeByRenderer;
    public bool doNotDestroyCamera;
    public Engine.Pictures.Camera? customCamera;
}
