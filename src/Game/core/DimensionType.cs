/*
 * Tells a 3D game from a 2D one, with 3D as default.
 */
namespace Torvane;

public enum DimensionType
{
    Dimension3D = 0,
    Dimension2D = 1,
}
