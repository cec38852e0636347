using Torvane;

namespace Brevant;

/// <summary>Tells how to put up a building while a place for it is looked for, and clears the view for that.</summary>
public sealed class PlacingHint : Component
{
    [Authored] private GameObject[] hints = [];

    private bool isPlacing;

    public static bool IsPlacing => BasePlayerCharacterController.Singleton is { } controller && controller.Exists() && controller.ConstructingBuildingEntity.Exists();

    protected override void OnFrame()
    {
        if (isPlacing == IsPlacing)
            return;
        isPlacing = !isPlacing;
        foreach (var hint in hints)
            hint.SetActive(isPlacing);
        if (isPlacing)
            CharacterPopup.Instance?.Close();
    }
}
