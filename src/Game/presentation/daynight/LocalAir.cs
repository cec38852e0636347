using Engine.Pictures;

namespace Torvane;

/// <summary>What the air of a region does to light: smoke over a camp, mist in a wood. One feels it before one sees why.</summary>
public sealed class LocalAir : Component
{
    private static readonly Colour zenithSmoke = new(0.3f, 0.5f, 0.9f); // it hangs darkest overhead, and coldest
    private static readonly Colour darkSmoke = new(0.56f, 0.6f, 0.95f); // what it leaves of the sky's light once no sun shines into it: brown and red would be mud

    // Around noon the sun comes through: the smoke is pale and the land has a light side, or all hours there would be dusk.
    private static readonly Colour paleSmoke = new(1, 0.9f, 0.78f);
    private static readonly Colour paleZenith = new(0.6f, 0.74f, 0.96f);
    private const float Morning = 0.55f; // how high the sun stands when that begins
    private const float Noon = 0.85f;
    private const float Through = 0.7f; // how much stronger it is then

    // From dusk on fires light the smoke from below: how bright the horizon is when that begins, and how much it comes to.
    private const float Dusk = 0.8f;
    private const float MostGlow = 0.74f;

    private const float Bright = 0.7f; // the morning's mist mirrors the sky, or brown air would lie below a bright one

    // By night air has the hue of its region but not its darkness: no hill would stand before another.
    private const float NightEnds = 0.5f; // how bright the horizon is then
    private const float NightWhole = 0.42f;

    private const float Lit = 0.2f; // by day smoke near the ground is brighter than clear air

    private static readonly LiveList<LocalAir> all = [];

    /// <summary>The part of the land that has it; without one it lies around its place.</summary>
    [Authored] private string region = "";
    [Authored] private Terrain? terrain;

    [Authored] private float radius = 30;

    /// <summary>Over how many metres it runs out.</summary>
    [Authored] private float soft = 30;

    /// <summary>What is left of the colour of the haze, and of the light of sun and sky.</summary>
    [Authored] private Colour haze = Colour.White;
    [Authored] private Colour light = Colour.White;

    /// <summary>0 to 1: how thick mist lies, at any hour.</summary>
    [Authored] private float mist;

    /// <summary>0 to 1: how thick it lies between trunks, close to the ground, most of all at night.</summary>
    [Authored] private float woodMist;

    /// <summary>0 to 1: how far smoke covers the sky and what is far away. Its colour is the haze, at any hour.</summary>
    [Authored] private float smoke;

    /// <summary>Of the smoke over the land in the dark, where fires light it from below; its opacity is how much.</summary>
    [Authored] private Colour glow;

    /// <summary>The same high up, where no fire lights it.</summary>
    [Authored] private Colour overhead;

    protected override void OnEnabled() => all.Add(this);

    protected override void OnDisabled() => all.Remove(this);

    /// <summary>After the hour has set them all.</summary>
    internal static void Tinge(Surroundings around, Sun? sun)
    {
        if (Camera.Main is not { } camera)
            return;
        var morning = Bright * around.Mist;
        var high = sun.Exists() ? Numbers.Smooth(Morning, Noon, -sun.Transform.Forward.Y) : 0;
        (around.WoodMist, around.Smoke, around.ClearZenith, around.ClearHorizon) = (0, 0, around.Zenith, around.Horizon);
        var night = Numbers.Smooth(NightEnds, NightWhole, Grey(around.Horizon).G);
        foreach (var air in all)
        {
            var share = air.ShareAt(camera.Transform.Position);
            if (share <= 0)
                continue;
            share = Numbers.Smooth(share);
            around.WoodMist = Math.Max(around.WoodMist, air.woodMist * share);
            var smoke = air.smoke * share;
            var tinge = share * (1 - morning * (1 - smoke));
            around.Smoke = Math.Max(around.Smoke, smoke);
            var dark = smoke * Math.Clamp(2.4f * (Dusk - Grey(around.Horizon).G), 0, MostGlow);
            around.Horizon = Filter(Colour.Mix(around.Horizon, Grey(around.Horizon), smoke), Colour.Mix(Colour.Mix(Colour.Mix(air.haze, Pale(air.haze), 0.85f * night * (1 - smoke)), paleSmoke, high * smoke), darkSmoke, dark), tinge); // or dusk would turn everything red
            around.SkyLight = Filter(around.SkyLight, air.light, tinge);
            around.GroundLight = Filter(around.GroundLight, air.light, tinge);
            around.Zenith = Colour.Mix(around.Zenith, around.Horizon * Colour.Mix(zenithSmoke, paleZenith, high), smoke);
            around.Zenith = Colour.Mix(around.Zenith, air.overhead with { A = 1 }, air.overhead.A * dark);
            around.Horizon = Colour.Mix(around.Horizon * (1 + Lit * (smoke - dark)), air.glow with { A = 1 }, air.glow.A * dark);
            around.Mist = Math.Max(around.Mist * (1 - smoke), air.mist * share); // in smoke and morning mist nobody would see himself
            if (sun.Exists())
                sun.Colour = Filter(sun.Colour, air.light, tinge) * (1 + Through * high * smoke);
        }
    }

    private float ShareAt(Vector3 eye)
    {
        if (terrain is not null)
            return terrain.RegionShareAt(new Vector2(eye.X, eye.Z), region, soft);
        var away = (eye - Transform.Position) with { Y = 0 };
        return Math.Clamp(1 - (away.Length() - radius) / soft, 0, 1);
    }

    private static Colour Grey(Colour colour)
    {
        var grey = colour.R * 0.3f + colour.G * 0.55f + colour.B * 0.15f;
        return new Colour(grey, grey, grey, colour.A);
    }

    private static Colour Pale(Colour air) => air * (1 / Math.Max(Grey(air).G, 0.1f));

    private static Colour Filter(Colour colour, Colour air, float share)
    {
        var left = Colour.Mix(Colour.White, air, share);
        return new Colour(colour.R * left.R, colour.G * left.G, colour.B * left.B, colour.A);
    }
}
