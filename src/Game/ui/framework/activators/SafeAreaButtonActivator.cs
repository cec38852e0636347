namespace Torvane;

/// <summary>Objects that are there while the player stands in a safe area.</summary>
public partial class SafeAreaButtonActivator : Component
{
    public GameObject[] activateObjects = [];

    protected override void OnLateFrame()
    {
        if (BasePlayerCharacterController.Singleton is not BrevantCharacterController { PlayingCharacterEntity: { } character } || !character.Exists())
            return;
        activateObjects.SetActive(character.IsInSafeArea);
    }
}
