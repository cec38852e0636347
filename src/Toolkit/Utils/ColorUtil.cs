namespace Toolkit;

/// <summary>How alike colours are, whatever their opacity.</summary>
public static class ColorUtil
{
    public static float Distance(Colour color1, Colour color2) =>
        Vector3.Distance(new Vector3(color1.R, color1.G, color1.B), new Vector3(color2.R, color2.G, color2.B));

    /// <summary>Each of red, green and blue differs by less than the range.</summary>
    public static bool IsClose(Colour color1, Colour color2, float range) =>
        MathF.Abs(color1.R - color2.R) < range && MathF.Abs(color1.G - color2.G) < range && MathF.Abs(color1.B - color2.B) < range;
}
