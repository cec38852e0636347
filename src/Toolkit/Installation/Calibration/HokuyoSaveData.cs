/*
 * Keeps four corners as whole numbers along with a width, and builds a new Vector2 at each
 * request, so changing a returned vector leaves the stored corner as it was.
 */
namespace Toolkit;

/// <summary>The corners of the area that a laser scanner watches.</summary>
[Serializable]
public class HokuyoSaveData
{
    public int TopLeftX;
    public int TopLeftY;
    public int TopRightX;
    public int TopRightY;
    public int BottomLeftX;
    public int BottomLeftY;
    public int BottomRightX;
    public int BottomRightY;
    public int AreaWidth;

    public Vector2 GetTL() => new(TopLeftX, TopLeftY);

    public Vector2 GetTR() => new(TopRightX, TopRightY);

    public Vector2 GetBL() => new(BottomLeftX, BottomLeftY);

    public Vector2 GetBR() => new(BottomRightX, BottomRightY);
}
