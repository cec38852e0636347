using Torvane;

namespace Brevant;

/// <summary>What is seen while the character fights or gathers by itself.</summary>
public sealed class AutomaticSign : Component
{
    [Authored] private GameObject fights = null!;
    [Authored] private GameObject gathers = null!;

    /// <summary>Where it can't begin there is nothing to stop.</summary>
    [Authored] private bool isForStopping;

    protected override void OnFrame()
    {
        var controller = BasePlayerCharacterController.Singleton as PlayerCharacterController;
        var isFree = controller.Exists() && controller.PlayingCharacterEntity is { } hero && !hero.IsDead()
            && !(isForStopping && controller is BrevantCharacterController { RestReason: RestReason.SafeArea });
        fights.SetActive(isFree && controller!.AutoCombat);
        gathers.SetActive(isFree && controller!.AutoHarvest);
    }
}
