using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>By night the picture of the map is dark, too, as far as it can still be read.</summary>
public sealed class MapLight : Component
{
    // Each change draws the map anew.
    private const float ChangesADay = 96;

    [Authored] private ColourStop[] light = [];

    private Image picture = null!;
    private SampleDayNightTimeApplyer? day;

    protected override void OnCreated() => picture = Get<Image>()!;

    protected override void OnEnabled() => day = Scenes.FindFirst<SampleDayNightTimeApplyer>();

    protected override void OnFrame()
    {
        if (day.Exists())
            picture.Colour = ColourStop.Evaluate(light, MathF.Round(day.timeOfDayPercent * ChangesADay) / ChangesADay);
    }
}
