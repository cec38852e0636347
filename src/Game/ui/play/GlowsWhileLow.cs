/*
 * Each frame the bar's fill decides the opacity of the image on this object, and an empty bar gets
 * no light.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Light around a bar that beats like a heart while little is left.</summary>
public sealed class GlowsWhileLow : Component
{
    private const float Little = 0.3f;
    private const float BeatsASecond = 1.2f;
    private const float Faintest = 0.45f;

    [Authored] private Image bar = null!;

    private Image glow = null!;

    protected override void OnCreated()
    {
        glow = Get<Image>()!;
        glow.Opacity = 0;
    }

    protected override void OnFrame()
    {
        // Half a sine wave per beat: at its start the opacity is 0.45, halfway 1.
        var beat = MathF.Abs(MathF.Sin((float)(Time.UnscaledNow * BeatsASecond % 1) * MathF.PI));
        glow.Opacity = bar.Fill is > 0 and < Little ? Faintest + (1 - Faintest) * beat : 0;
    }
}
