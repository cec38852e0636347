namespace Engine.Pictures;

/// <summary>The light from all sides: sky, ground and the haze that takes in what is far away.</summary>
public sealed class Surroundings : Component
{
    private static readonly Surroundings plain = new();

    [Authored] private Colour zenith = Colour.Parse("#2f74c0");
    [Authored] private Colour horizon = Colour.Parse("#bfdcec");
    [Authored] private Colour skyLight = Colour.Parse("#93b4dc");
    [Authored] private Colour groundLight = Colour.Parse("#6e6450");
    [Authored] private float hazeStart = 25;
    [Authored] private float hazeEnd = 260;
    [Authored] private float mistHeight = 8;
    [Authored] private float wind = 1;

    /// <summary>The newest that is switched on, or a fine day.</summary>
    public static Surroundings Current { get; private set; } = plain;

    /// <summary>The sky straight above.</summary>
    public Colour Zenith { get => zenith; set => zenith = value; }

    /// <summary>The sky near the ground, and the haze.</summary>
    public Colour Horizon { get => horizon; set => horizon = value; }

    /// <summary>What the sky gives to surfaces that look up.</summary>
    public Colour SkyLight { get => skyLight; set => skyLight = value; }

    /// <summary>What the ground gives back to surfaces that look down.</summary>
    public Colour GroundLight { get => groundLight; set => groundLight = value; }

    public float HazeStart { get => hazeStart; set => hazeStart = value; }

    public float HazeEnd { get => hazeEnd; set => hazeEnd = value; }

    /// <summary>0 to 1: how thick mist lies in the hollows.</summary>
    public float Mist { get; set; }

    /// <summary>How far up it reaches.</summary>
    public float MistHeight { get => mistHeight; set => mistHeight = value; }

    /// <summary>0 to 1: how thick it lies between trunks, close to the ground.</summary>
    public float WoodMist { get; set; }

    /// <summary>0 to 1: how far smoke hides the sky and whatever isn't near.</summary>
    public float Smoke { get; set; }

    /// <summary>The zenith above the smoke, by which one tells night from day.</summary>
    public Colour? ClearZenith { get; set; }

    /// <summary>The horizon without what lies in the air of a place: clouds are beyond that.</summary>
    public Colour? ClearHorizon { get; set; }

    /// <summary>How far leaves and grass sway; 1 is a breeze.</summary>
    public float Wind { get => wind; set => wind = value; }

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current == this)
            Current = plain;
    }

    internal static void Reset() => Current = plain;
}
