using System.Numerics;

namespace Engine.Pictures;

/// <summary>One of many equal things, laid out as the window hands it to the graphics card.</summary>
public struct Instance(in Matrix4x4 place, Colour tint)
{
    public Vector4 Tint = tint.ToLight();

    /// <summary>
    /// Red, green, blue as light, and strength. Where that is below 0 the first two say how the ground rises to the east and
    /// north, which roots follow, and the third how much of it is bare rock.
    /// </summary>
    public Vector4 Glow;

    /// <summary>
    /// Dissolved share, sway, how far the thing reaches, and 1 for what ends softly, as clouds do. Of plants the last is how much
    /// of them is left out.
    /// </summary>
    public Vector4 Effects;

    // The three rows of the matrix that takes a point on its right.
    public Vector4 Row0 = new(place.M11, place.M21, place.M31, place.M41);
    public Vector4 Row1 = new(place.M12, place.M22, place.M32, place.M42);
    public Vector4 Row2 = new(place.M13, place.M23, place.M33, place.M43);
}
