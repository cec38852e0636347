namespace Torvane;

/// <summary>Shows the buttons of an action only while it's possible.</summary>
public abstract partial class ControlActivator : Component
{
    public GameObject[] activateObjects = [];

    protected static BasePlayerCharacterController? Controller => BasePlayerCharacterController.Singleton is { } found && found.Exists() ? found : null;

    protected static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity is { } found && found.Exists() ? found : null;

    /// <summary>Nothing changes while whoever knows isn't there.</summary>
    protected abstract bool? IsPossible();

    protected override void OnLateFrame()
    {
        if (IsPossible() is not { } isPossible)
            return;
        activateObjects.SetActive(isPossible);
    }
}
