using Engine.Pictures;

namespace Torvane;

/// <summary>Turns the time of day into light: the way and colour of sun and moon, and how bright sky and ground are.</summary>
public partial class SampleDayNightTimeApplyer : Component
{
    [Authored] public ColourStop[] ambientColor = [];
    [Authored] public ColourStop[] directionalColor = [];
    [Authored] public Sun? directionalLight;

    /// <summary>0 and 1 are midnight.</summary>
    [Authored] public float timeOfDayPercent = 0.5f;

    private Surroundings? surroundings;
    private Colour zenith;
    private Colour horizon;
    private Colour groundLight;

    protected override void OnStarted()
    {
        surroundings = Get<Surroundings>() ?? Surroundings.Current;
        (zenith, horizon, groundLight) = (surroundings.Zenith, surroundings.Horizon, surroundings.GroundLight);
    }

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.Singleton is { IsNetworkActive: true })
            timeOfDayPercent = GameInstance.Singleton.DayNightTimeUpdater.TimeOfDay / 24;
        Apply();
    }

    private void Apply()
    {
        if (surroundings is null)
            return;
        // The scene's own colours are those of noon.
        var ambient = ColourStop.Evaluate(ambientColor, timeOfDayPercent);
        var noon = ColourStop.Evaluate(ambientColor, 0.5f);
        surroundings.SkyLight = ambient;
        surroundings.Zenith = Dim(zenith, ambient, noon);
        surroundings.Horizon = Dim(horizon, ambient, noon);
        surroundings.GroundLight = Dim(groundLight, ambient, noon);
        if (!directionalLight.Exists())
            return;
        directionalLight.Colour = ColourStop.Evaluate(directionalColor, timeOfDayPercent);
        // The moon stands still; the two change places while neither shines.
        var isDay = timeOfDayPercent is > 0.24f and < 0.76f;
        directionalLight.Transform.LocalRotation = isDay ? Angles.FromEuler(timeOfDayPercent * 360 - 90, 170, 0) : Angles.FromEuler(48, 215, 0);
    }

    private static Colour Dim(Colour colour, Colour ambient, Colour noon) =>
        new(colour.R * Share(ambient.R, noon.R), colour.G * Share(ambient.G, noon.G), colour.B * Share(ambient.B, noon.B), colour.A);

    private static float Share(float now, float atNoon) => atNoon > 0 ? now / atNoon : 1;
}
