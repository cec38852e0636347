using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Tells what is put up and how while a place for it is looked for, or why it can't stand there, and clears the view for
/// that.
/// </summary>
public sealed class PlacingHint : Component
{
    [Authored] private GameObject[] hints = [];

    /// <summary>What is put up: out of reach nothing of it is seen.</summary>
    [Authored] private Label? thing;

    /// <summary>Seen where the building may stand.</summary>
    [Authored] private GameObject? fits;

    /// <summary>Seen where there is nothing of the kind that it belongs on.</summary>
    [Authored] private GameObject? lacksBase;

    [Authored] private GameObject? isTooFar;

    [Authored] private GameObject? isInTheWay;

    /// <summary>Seen where it may not stand for any other reason.</summary>
    [Authored] private GameObject? doesNotFit;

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
        hints.SetActive(isPlacing);
        if (isPlacing)
        {
            thing?.Text = building!.Title;
            CharacterPopup.Instance?.Close();
            return;
        }
        Show(null);
    }

    private void ShowWhetherItFits(BuildingEntity building)
    {
        // So far off nothing has been pointed at yet.
        if (!building.HitSurface || building.CanBuild())
            Show(fits);
        else if (!building.canBuildOnAnySurface && !building.BuildingArea.Exists())
            Show(lacksBase);
        else if (!building.IsNearBuilder)
            Show(isTooFar);
        else
            Show(building.IsAnythingInTheWay ? isInTheWay : doesNotFit);
    }

    private void Show(GameObject? hint)
    {
        fits?.SetActive(hint == fits);
        lacksBase?.SetActive(hint == lacksBase);
        isTooFar?.SetActive(hint == isTooFar);
        isInTheWay?.SetActive(hint == isInTheWay);
        doesNotFit?.SetActive(hint == doesNotFit);
    }
}
