using Raylib_cs;

namespace Desktop.Drawing;

internal static class Blending
{
    /// <summary>
    /// What is translucent lets through what lies behind it, but makes no hole into it: a texture that is drawn to stays as
    /// solid as it was, or the frame before would shine through once it is shown.
    /// </summary>
    public static void LayOver(int source)
    {
        Rlgl.SetBlendFactorsSeparate(source, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.ONE, Rlgl.ONE_MINUS_SRC_ALPHA, Rlgl.FUNC_ADD, Rlgl.FUNC_ADD);
        Rlgl.SetBlendMode(BlendMode.CustomSeparate);
    }
}
