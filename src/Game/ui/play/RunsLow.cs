using Engine.Widgets;

namespace Brevant;

/// <summary>A bar that is red while little is left.</summary>
public sealed class RunsLow : Component
{
    private const float Little = 0.25f;

    private Image bar = null!;
    private Colour usual;

    protected override void OnCreated()
    {
        bar = Get<Image>()!;
        usual = bar.Colour;
    }

    protected override void OnFrame() => bar.Colour = bar.Fill < Little ? Theme.Bad : usual;
}
