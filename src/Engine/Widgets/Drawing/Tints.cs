namespace Engine.Widgets;

internal static class Tints
{
    /// <summary>What a tint has beyond white is light that is added: plates that are nearly black would stay so if they were only multiplied.</summary>
    public static Colour Lay(Colour own, Colour tint) => new(Lay(own.R, tint.R), Lay(own.G, tint.G), Lay(own.B, tint.B), own.A * tint.A);

    private static float Lay(float own, float tint) => own * Math.Min(tint, 1) + Math.Max(tint - 1, 0);
}
