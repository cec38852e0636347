/*
 * Lets HarfBuzz walk the outline of a glyph and hands each step to a Pen, scaled to pixels. Draw
 * puts the pen and the scale in static fields and calls the native library, which calls MoveTo,
 * LineTo, QuadraticTo, CubicTo and ClosePath back before it returns. The table of these callbacks
 * is made once and serves every Draw. As the two fields are shared, one Draw has to end before
 * another begins.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Widgets;

/// <summary>Letter shapes from font files. The managed package shapes text but leaves out the calls that draw it.</summary>
internal static unsafe partial class Outlines
{
    /// <summary>
    /// The native library of the managed package, so a font handle has to come from that same
    /// library.
    /// </summary>
    private const string Library = "libHarfBuzzSharp";

    private static readonly nint functions = MakeFunctions();
    /// <summary>
    /// Null until the first Draw; the callbacks run only inside one, after it is set.
    /// </summary>
    private static Pen target = null!;
    private static float scale;

    /// <summary>Draws a letter in so many pixels for each unit of the font, upwards from where the pen stands on the line.</summary>
    public static void Draw(nint font, uint glyph, Pen into, float newScale)
    {
        (target, scale) = (into, newScale);
        // The last 0 is the data passed to each callback, which needs none because the pen and
        // scale are in the fields.
        hb_font_draw_glyph(font, glyph, functions, 0);
    }

    /// <summary>
    /// With a scale of 0.02, the point (500, 700) in font units becomes (10, 14); y keeps its sign.
    /// </summary>
    private static Vector2 ToPixel(float x, float y) => new(x * scale, y * scale);

    private static nint MakeFunctions()
    {
        var made = hb_draw_funcs_create();
        // Addresses of static methods, unlike delegates, need no reference to keep them from the
        // garbage collector. The zeros are no user data and nothing to call when the table is
        // freed.
        hb_draw_funcs_set_move_to_func(made, &MoveTo, 0, 0);
        hb_draw_funcs_set_line_to_func(made, &LineTo, 0, 0);
        hb_draw_funcs_set_quadratic_to_func(made, &QuadraticTo, 0, 0);
        hb_draw_funcs_set_cubic_to_func(made, &CubicTo, 0, 0);
        hb_draw_funcs_set_close_path_func(made, &ClosePath, 0, 0);
        return made;
    }

    /// <summary>
    /// Native code calls this, so an exception from the pen can't be caught in Draw and would end
    /// the process.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void MoveTo(nint funcs, nint data, nint state, float x, float y, nint user) => target.MoveTo(ToPixel(x, y));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void LineTo(nint funcs, nint data, nint state, float x, float y, nint user) => target.LineTo(ToPixel(x, y));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void QuadraticTo(nint funcs, nint data, nint state, float controlX, float controlY, float x, float y, nint user) =>
        target.CurveTo(ToPixel(controlX, controlY), ToPixel(x, y));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void CubicTo(nint funcs, nint data, nint state, float x1, float y1, float x2, float y2, float x, float y, nint user) =>
        target.CurveTo(ToPixel(x1, y1), ToPixel(x2, y2), ToPixel(x, y));

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void ClosePath(nint funcs, nint data, nint state, nint user) => target.Close();

    [LibraryImport(Library)]
    private static partial nint hb_draw_funcs_create();

    [LibraryImport(Library)]
    private static partial void hb_font_draw_glyph(nint font, uint glyph, nint funcs, nint data);

    /// <summary>
    /// The compiler checks the callback against this signature, but nothing checks the signature
    /// against the library: order, number and types of the parameters must match its C declaration.
    /// </summary>
    [LibraryImport(Library)]
    private static partial void hb_draw_funcs_set_move_to_func(
        nint funcs, delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, nint, void> call, nint user, nint destroy);

    [LibraryImport(Library)]
    private static partial void hb_draw_funcs_set_line_to_func(
        nint funcs, delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, nint, void> call, nint user, nint destroy);

    [LibraryImport(Library)]
    private static partial void hb_draw_funcs_set_quadratic_to_func(
        nint funcs, delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, float, float, nint, void> call, nint user, nint destroy);

    [LibraryImport(Library)]
    private static partial void hb_draw_funcs_set_cubic_to_func(
        nint funcs, delegate* unmanaged[Cdecl]<nint, nint, nint, float, float, float, float, float, float, nint, void> call, nint user, nint destroy);

    [LibraryImport(Library)]
    private static partial void hb_draw_funcs_set_close_path_func(
        nint funcs, delegate* unmanaged[Cdecl]<nint, nint, nint, nint, void> call, nint user, nint destroy);
}
