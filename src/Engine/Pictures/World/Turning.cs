using System.Numerics;

namespace Engine.Pictures;

/// <summary>Sails and wheels: turns its object all the time. It means nothing to the game.</summary>
public sealed class Turning : Component
{
    /// <summary>Degrees a second around each axis.</summary>
    [Authored] private Vector3 speed;

    protected override void OnFrame()
    {
        if (MainLoop.HasWindow)
            Transform.LocalRotation *= Angles.FromEuler(speed * Time.Delta);
    }
}
