using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>Light above what a beast has left. It only rises after the fight: meanwhile it would stand before foes.</summary>
public sealed class LootBeam : Component
{
    [Authored] private Particles beam = null!;

    protected override void OnFrame()
    {
        var isFighting = BasePlayerCharacterController.Singleton is PlayerCharacterController controller && controller.Exists() && controller.IsFightNear();
        if (isFighting != beam.IsPlaying)
            return;
        if (isFighting)
            beam.Stop();
        else
            beam.Play();
    }
}
