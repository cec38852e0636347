namespace Torvane;

public partial interface IActivatableEntity : IBaseActivatableEntity
{
    bool ShouldBeAttackTarget();

    bool ShouldNotActivateAfterFollowed();

    bool CanActivate();

    /// <summary>Runs on the client of the player who uses it.</summary>
    void OnActivate();
}
