using System.Numerics;
using Engine;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>Tells shaders of the sun, the sky, the haze and the lamps near the camera.</summary>
internal sealed class Lighting
{
    // People gather around fires, and one looks there first.
    private const float Hearth = 12; // metres nearer than a lamp

    private const float Fading = 2; // metres; more would dim places with many lamps
    private const float InTheDark = 3; // a small lamp counts
    private const float SeenByDay = 8; // the sun outshines lamps farther away

    private const float ColdByDay = 0.25f; // blue light on a stone in a warm dusk would be ice
    private const float CloudShade = 0.72f;

    private static readonly Vector2 cloudWind = new(1, 0.6f); // metres a second

    private static readonly Vector3 overMap = Vector3.Normalize(new Vector3(0.35f, -1, -0.45f));

    // From there a face has no half in the shade.
    private static readonly Vector3 overShoulder = Vector3.Normalize(new Vector3(0.5f, -0.45f, 1));

    // Land has its own colours below air like this: greyer air makes it grey, and bluer air blue.
    private static readonly Vector3 plainNight = new(0.23f, 1.01f, 2.49f);

    private readonly Vector4[] lampPlaces = new Vector4[8];
    private readonly Vector4[] lampColours = new Vector4[8];

    private readonly PointLight?[] lamps = new PointLight?[8];

    private int lampCount;

    // How much the sun outshines everything else; a low one lets fires and windows win.
    private float daylight;

    // How much whoever walks there needs his lantern: woods are dark while the sky still glows.
    private float dark;

    // How much smoke hides the moon.
    private float gloom;

    /// <summary>The way that the light of sun or moon goes.</summary>
    public Vector3 SunWay { get; private set; }

    /// <summary>The way to where sun or moon is seen.</summary>
    public Vector3 SunPlace { get; private set; }

    public Vector3 SunColour { get; private set; }

    /// <summary>How near to the horizon the sun is, 0 to 1.</summary>
    public float Low { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Night { get; private set; }

    /// <summary>By how much the ground that throws shadows lies deeper than it is: it would shade itself, and flat light would make a bar of each hump.</summary>
    public Vector3 GroundSinks => SunWay * 0.6f - Vector3.UnitY * (0.15f + 0.3f * Low);

    /// <summary>Once for each picture, before the first program is told.</summary>
    public void Look(Camera camera, in Frustum seen)
    {
        var sun = Sun.Current;
        SunWay = sun is null ? -Vector3.UnitY : Vector3.Transform(Vector3.UnitZ, sun.LightRotation);
        var colour = sun is null ? default : Light(sun.Colour) * sun.Strength;
        SunColour = colour * 1.75f;
        var zenith = Vector3.Dot(Light(Surroundings.Current.ClearZenith ?? Surroundings.Current.Zenith), new Vector3(0.33f));
        Night = Math.Clamp((0.1f - zenith) / 0.062f, 0, 1); // whole until the sky pales: a share of the day's colours would make a meadow mint
        gloom = Night * Surroundings.Current.Smoke;
        SunColour *= 1 - 0.5f * gloom;
        // Lamps are put out while the morning's mist still lies there.
        daylight = Math.Clamp(Math.Max(colour.Length() * (0.25f - SunWay.Y) - 0.25f, Surroundings.Current.Mist * 1.5f), 0, 1) * (1 - Night);
        dark = Math.Clamp((0.2f - zenith) / 0.1f, 0, 1) * (1 - daylight);
        var place = sun is null ? Vector3.UnitY : -sun.Transform.Forward;
        Low = Math.Clamp(1 - place.Y * 2.2f, 0, 1) * (1 - Night);
        SunPlace = Night > 0.5f ? MoonPlace(SunWay) : place;
        lampCount = FindLamps(camera.Transform.Position, seen);
    }

    public void Set(ShaderProgram program, Camera camera)
    {
        if (camera.IsEvenlyLit)
        {
            SetEven(program, camera);
            return;
        }
        var around = Surroundings.Current;
        program.Set("eye", camera.Transform.Position);
        program.Set("daylight", daylight);
        program.Set("sunWay", SunWay);
        program.Set("sunColour", SunColour);
        program.Set("sunPlace", SunPlace);
        program.Set("low", Low);
        program.Set("night", Night);
        program.Set("zenith", Light(around.Zenith));
        program.Set("horizon", Light(around.Horizon));
        program.Set("skyLight", Light(around.SkyLight) * (1.05f + 0.7f * Low + 0.25f * Night));
        program.Set("groundLight", Light(around.GroundLight) * (0.9f + 0.7f * Low));
        program.Set("haze", new Vector2(around.HazeStart, Math.Max(around.HazeEnd, around.HazeStart + 1)));
        program.Set("mist", new Vector3(around.MistHeight, around.Mist, around.WoodMist));
        program.Set("smoke", around.Smoke);
        program.Set("clouds", new Vector3(cloudWind * (float)Time.Now, CloudShade * (1 - Night)));
        program.Set("nightTint", NightTint(around));
        SetLamps(program);
    }

    public void SetLamps(ShaderProgram program)
    {
        program.Set("lampCount", lampCount);
        program.Set("lampPlaces", lampPlaces);
        program.Set("lampColours", lampColours);
    }

    // All land by moonlight leans to the colour of the air, or every region and hour would have the same blue.
    private static Vector3 NightTint(Surroundings around)
    {
        var air = Light(around.Horizon);
        var tint = air / Math.Max(Vector3.Dot(air, new Vector3(0.3f, 0.55f, 0.15f)), 0.001f) / plainNight;
        return Vector3.Lerp(Vector3.SquareRoot(tint), Vector3.One, around.Smoke);
    }

    private static void SetEven(ShaderProgram program, Camera camera)
    {
        program.Set("eye", camera.Transform.Position);
        program.Set("sunWay", camera.IsOrthographic ? overMap : Vector3.Transform(overShoulder, camera.Transform.Rotation));
        program.Set("sunColour", new Vector3(1.3f, 1.26f, 1.2f));
        program.Set("zenith", new Vector3(0.5f));
        program.Set("horizon", new Vector3(0.5f));
        program.Set("skyLight", new Vector3(0.38f, 0.42f, 0.48f));
        program.Set("groundLight", new Vector3(0.3f));
        program.Set("haze", new Vector2(1e6f, 2e6f));
        program.Set("mist", Vector3.Zero);
        program.Set("smoke", 0f);
        program.Set("clouds", Vector3.Zero);
        program.Set("low", 0f);
        program.Set("night", 0f);
        program.Set("sunPlace", -Vector3.UnitY); // water on a map doesn't glitter
        program.Set("lampCount", 0);
    }

    // The nearest lights, kept in order while they are found.
    private int FindLamps(Vector3 eye, in Frustum seen)
    {
        Span<float> distances = stackalloc float[lampPlaces.Length];
        var (count, nextDistance) = (0, float.PositiveInfinity);
        foreach (var lamp in PointLight.All)
        {
            lamp.Unseen = Night;
            var place = lamp.Transform.Position;
            var range = lamp.Range * (1 + 0.4f * Night + 0.6f * gloom); // eyes get used to the dark
            if (!seen.Meets(place, range))
                continue;
            var distance = Vector3.Distance(place, eye) - range;
            if (distance > SeenByDay && daylight >= 1)
                continue;
            distance -= Hearth * lamp.Flicker;
            var at = count;
            while (at > 0 && distances[at - 1] > distance)
                at--;
            if (count == lampPlaces.Length)
                nextDistance = Math.Min(nextDistance, at < count ? distances[^1] : distance);
            if (at == lampPlaces.Length)
                continue;
            count = Math.Min(count + 1, lampPlaces.Length);
            for (var i = count - 1; i > at; i--)
                (distances[i], lamps[i], lampPlaces[i], lampColours[i]) = (distances[i - 1], lamps[i - 1], lampPlaces[i - 1], lampColours[i - 1]);
            var beat = (float)(Time.Now * 9 % 1000) + place.X;
            var waver = 1 + lamp.Flicker * 0.35f * (MathF.Sin(beat) * 0.5f + MathF.Sin(beat * 2.7f) * 0.3f + MathF.Sin(beat * 5.1f) * 0.2f);
            (distances[at], lamps[at]) = (distance, lamp);
            lampPlaces[at] = new Vector4(place, range);
            var light = Light(lamp.Colour) * lamp.Strength * (3 - 2.75f * daylight - 0.4f * Night) * (lamp.IsForTheDark ? dark * float.Lerp(1, InTheDark, Night) : 1) * waver;
            if (lamp.Colour.B > lamp.Colour.R)
                light *= float.Lerp(ColdByDay, 1, Night);
            var most = Math.Max(light.X, Math.Max(light.Y, light.Z));
            lampColours[at] = new Vector4(Vector3.Lerp(light, new Vector3(most), 0.1f * Night), most); // grass has to stay green
        }
        // While one walks, whatever takes another's place fades in as that one fades out, or whole houses would turn dark at a step.
        for (var i = 0; i < count; i++)
        {
            var share = Math.Clamp((nextDistance - distances[i]) / Fading, 0, 1);
            lampColours[i] *= share;
            lamps[i]!.Unseen = Night * (1 - share);
        }
        return count;
    }

    // Lower than its light comes from: players look down a little, and should see it.
    private static Vector3 MoonPlace(Vector3 light) =>
        Vector3.Normalize(-light with { Y = new Vector2(light.X, light.Z).Length() * 0.25f });

    public static Vector3 Light(Colour colour)
    {
        var light = colour.ToLight();
        return new Vector3(light.X, light.Y, light.Z);
    }
}
