using System.Numerics;

namespace Engine.Pictures;

/// <summary>The one light that casts shadows; it shines along its object's forward axis.</summary>
public sealed class Sun : Component
{
    private const float Flattest = 0.2f;

    [Authored] private Colour colour = Colour.Parse("#fff1d6");
    [Authored] private float strength = 1;

    /// <summary>The newest one that is switched on.</summary>
    public static Sun? Current { get; private set; }

    public Colour Colour { get => colour; set => colour = value; }

    public float Strength { get => strength; set => strength = value; }

    /// <summary>
    /// How its light falls. That never comes quite flat or from below: where a sun has just set the sky is bright as well.
    /// </summary>
    public Quaternion LightRotation
    {
        get
        {
            var way = Transform.Forward;
            var pitch = MathF.Asin(Math.Clamp(-way.Y, Flattest, 1));
            return Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), pitch, 0);
        }
    }

    protected override void OnEnabled() => Current = this;

    protected override void OnDisabled()
    {
        if (Current == this)
            Current = null;
    }

    internal static void Reset() => Current = null;
}
