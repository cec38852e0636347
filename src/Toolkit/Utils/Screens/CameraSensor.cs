using Engine.Pictures;

namespace Toolkit;

/// <summary>Which side of the sensor fills the screen.</summary>
public enum GateFit
{
    Vertical,
    Horizontal,
}

/// <summary>Gives its camera a sensor with a shape of its own, so that a screen of another shape cuts some of it off.</summary>
public sealed class CameraSensor : Component
{
    /// <summary>Millimetres.</summary>
    public Vector2 size = new(36, 24);

    /// <summary>Degrees from the lower to the upper edge of the sensor.</summary>
    public float FieldOfView { get; set; } = 60;

    public GateFit GateFit { get; set; }

    protected override void OnLateFrame()
    {
        if (Get<Camera>() is not { } camera)
            return;
        var height = MathF.Tan(FieldOfView * MathF.PI / 360);
        if (GateFit == GateFit.Horizontal)
            height *= size.X / size.Y / camera.Aspect;
        camera.FieldOfView = MathF.Atan(height) * 360 / MathF.PI;
    }
}
