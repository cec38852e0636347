using Engine.Pictures;

namespace Brevant;

/// <summary>What the camera sees from where the player stands. The arrow of his marker turns with him, and he may look back.</summary>
public sealed class SightOnMap : Component
{
    [Authored] private Transform marker = null!;

    // North is up.
    protected override void OnLateFrame()
    {
        if (Camera.Main is not { } camera)
            return;
        Transform.LocalPosition = marker.LocalPosition;
        Transform.LocalRotation = Angles.FromEuler(0, 0, -camera.Transform.Euler.Y);
    }
}
