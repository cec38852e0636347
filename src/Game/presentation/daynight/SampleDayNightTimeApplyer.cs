using Engine.Pictures;

namespace Torvane;

/// <summary>Turns the time of day into light: the way and colour of sun and moon, and how bright sky and ground are.</summary>
public partial class SampleDayNightTimeApplyer : Component
{
    // While the one gives way to the other neither shines.
    private const float MoonSets = 0.2f;
    private const float MoonRises = 0.795f;

    // The moon goes along the hills all night, where players see it and shadows are long.
    private const float MoonHeight = 28;
    private const float MoonWay = 190;

    // When mist lies over the land, and how long before and after that some of it.
    private const float MistTime = 0.25f;
    private const float MistLength = 0.14f;

    // At night woods stand as dark shapes before a paler haze, or all beyond the nearest trees would be black.
    private const float NightHaze = 0.75f;

    [Authored] public ColourStop[] ambientColor = [];
    [Authored] public ColourStop[] directionalColor = [];
    [Authored] public Sun? directionalLight;

    [Authored] private Sun? moon;
    [Authored] private ColourStop[] moonColor = [];

    /// <summary>What dusk and night do to the sky; how solid a colour is says how much of the scene's own is lost.</summary>
    [Authored] private ColourStop[] zenithColor = [];
    [Authored] private ColourStop[] horizonColor = [];

    /// <summary>0 and 1 are midnight.</summary>
    [Authored] public float timeOfDayPercent = 0.5f;

    private Surroundings? surroundings;
    private Colour zenith;
    private Colour horizon;
    private Colour groundLight;
    private float hazeStart; // as a share of its end, which the player's settings may change

    protected override void OnStarted()
    {
        surroundings = Get<Surroundings>() ?? Surroundings.Current;
        (zenith, horizon, groundLight) = (surroundings.Zenith, surroundings.Horizon, surroundings.GroundLight);
        hazeStart = surroundings.HazeStart / surroundings.HazeEnd;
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
        surroundings.Zenith = Cover(Dim(zenith, ambient, noon), zenithColor);
        surroundings.Horizon = Cover(Dim(horizon, ambient, noon), horizonColor);
        surroundings.GroundLight = Dim(groundLight, ambient, noon);
        surroundings.Mist = Math.Max(0, 1 - Math.Abs(timeOfDayPercent - MistTime) / MistLength);
        var dark = Math.Clamp((Math.Abs(timeOfDayPercent - 0.5f) - 0.3f) / 0.03f, 0, 1);
        surroundings.HazeStart = surroundings.HazeEnd * hazeStart * (1 + (NightHaze - 1) * dark);
        if (directionalLight.Exists())
            Light(directionalLight);
        LocalAir.Tinge(surroundings, moon is { IsEnabled: true } ? moon : directionalLight);
    }

    private void Light(Sun directionalLight)
    {
        directionalLight.Colour = ColourStop.Evaluate(directionalColor, timeOfDayPercent);
        directionalLight.Transform.LocalRotation = Angles.FromEuler(timeOfDayPercent * 360 - 90, 170, 0);
        if (moon.Exists())
            ShowMoon(moon, directionalLight);
    }

    private void ShowMoon(Sun moon, Sun sun)
    {
        var isNight = timeOfDayPercent is < MoonSets or > MoonRises;
        if (moon.IsEnabled != isNight)
        {
            // The newest shines.
            (sun.IsEnabled, moon.IsEnabled) = (false, false);
            (isNight ? moon : sun).IsEnabled = true;
        }
        if (!isNight)
            return;
        var share = (timeOfDayPercent + 1 - MoonRises) % 1 / (MoonSets + 1 - MoonRises);
        moon.Colour = ColourStop.Evaluate(moonColor, timeOfDayPercent);
        moon.Transform.LocalRotation = Angles.FromEuler(MoonHeight, (share - 0.5f) * MoonWay, 0);
    }

    private Colour Cover(Colour own, ColourStop[] stops)
    {
        if (stops.Length == 0)
            return own;
        var cover = ColourStop.Evaluate(stops, timeOfDayPercent);
        return Colour.Mix(own, cover with { A = own.A }, cover.A);
    }

    private static Colour Dim(Colour colour, Colour ambient, Colour noon) =>
        new(colour.R * Share(ambient.R, noon.R), colour.G * Share(ambient.G, noon.G), colour.B * Share(ambient.B, noon.B), colour.A);

    private static float Share(float now, float atNoon) => atNoon > 0 ? now / atNoon : 1;
}
