using Torvane;

namespace Brevant;

/// <summary>
/// Tells how to put up a building while a place for it is looked for, or why it can't stand there, and clears the view for
/// that.
/// </summary>
public sealed class PlacingHint : Component
{
    [Authored] private GameObject[] hints = [];

    /// <summary>Seen where the building may stand.</summary>
    [Authored] private GameObject? fits;

    /// <summary>Seen where it may not.</summary>
    [Authored] private GameObject? isInTheWay;

    /// <summary>Seen where there is nothing of the kind that it belongs on.</summary>
    [Authored] private GameObject? lacksBase;

    private bool isPlacing;

    public static bool IsPlacing => Placed is not null;

    private static BuildingEntity? Placed =>
        BasePlayerCharacterController.Singleton is { } controller && controller.Exists() && controller.ConstructingBuildingEntity.Exists()
            ? controller.ConstructingBuildingEntity
            : null;

    protected override void OnFrame()
    {
        var building = Placed;
        if (building is not null)
            ShowWhetherItFits(building);
        if (isPlacing == building is not null)
            return;
        isPlacing = !isPlacing;
        foreach (var hint in hints)
            hint.SetActive(isPlacing);
        if (isPlacing)
        {
            CharacterPopup.Instance?.Close();
            return;
        }
        fits?.SetActive(false);
        isInTheWay?.SetActive(false);
        lacksBase?.SetActive(false);
    }

    private void ShowWhetherItFits(BuildingEntity building)
    {
        // So far off nothing has been pointed at yet.
        var canBuild = !building.HitSurface || building.CanBuild();
        var isAlone = !canBuild && !building.canBuildOnAnySurface && !building.BuildingArea.Exists();
        fits?.SetActive(canBuild);
        isInTheWay?.SetActive(!canBuild && !isAlone);
        lacksBase?.SetActive(isAlone);
    }
}
