using Engine.Pictures;
using Torvane;

namespace Brevant;

/// <summary>
/// Light above what a beast has left. It shows the way, so it is gone for whoever stands there; and it only rises after the fight, and
/// for who doesn't aim: it would stand before foes.
/// </summary>
public sealed class LootBeam : Component
{
    private const float AtHand = 3; // metres

    [Authored] private Particles beam = null!;

    protected override void OnFrame()
    {
        var isInTheWay = PlayerCharacterController.Current is { } controller
            && (controller.IsFightNear() || controller.IsShoulderViewEnabled || IsAtHand());
        if (isInTheWay != beam.IsPlaying)
            return;
        if (isInTheWay)
            beam.Stop();
        else
            beam.Play();
    }

    private bool IsAtHand() =>
        GameInstance.PlayingCharacterEntity is { } player && player.Exists()
        && MapPlane.Along(player.EntityTransform.Position - Transform.Position).LengthSquared() < AtHand * AtHand;
}
