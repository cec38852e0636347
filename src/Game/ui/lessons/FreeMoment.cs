namespace Torvane;

/// <summary>When the player has time to listen: for a moment he has stood still, his hands rest, and nothing is after him.</summary>
public sealed class FreeMoment
{
    private const double Rest = 1.5;
    private const float Step = 0.3f;

    private Vector3 place;
    private double since;

    public bool HasCome => Time.Now - since >= Rest;

    /// <summary>Each frame.</summary>
    public void Watch()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || IsBusy(player))
            since = Time.Now;
        else if (Vector3.Distance(player.EntityTransform.Position, place) > Step)
            (place, since) = (player.EntityTransform.Position, Time.Now);
    }

    // In a safe area the automatic modes rest.
    private static bool IsBusy(BasePlayerCharacterEntity player) =>
        player.IsDead()
        || player.IsPlayingActionAnimation()
        || BasePlayerCharacterController.Singleton is PlayerCharacterController controller
            && controller.Exists()
            && (controller.IsHunted() || (controller.AutoCombat || controller.AutoHarvest) && !player.IsInSafeArea);
}
