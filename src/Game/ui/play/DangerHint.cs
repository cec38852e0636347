using Torvane;

namespace Brevant;

/// <summary>Names the way out to whoever stands where a heavy blow will land, whoever strikes it and however often he has evaded one.</summary>
public sealed class DangerHint : Component
{
    [Authored] private GameObject hint = null!;

    // Thumbs have a button for it.
    protected override void OnFrame() => hint.SetActive(
        !EnableForMobile.IsMobilePlatform()
        && GameInstance.PlayingCharacterEntity is { IsRolling: false } player
        && player.Exists()
        && !player.IsDead()
        && BlowMark.IsAnyAt(player.EntityTransform.Position)
        && BasePlayerCharacterController.Singleton is BrevantCharacterController { IsRollReady: true });
}
