using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Names what stands here and can be used, and uses it when it's pressed.</summary>
public sealed class BuildingHint : Component
{
    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;

    /// <summary>Only what players have built can be changed.</summary>
    [Authored] private GameObject changeHint = null!;

    private BuildingEntity? shown;
    private string? language;

    /// <summary>For the hint's button; its key does the same.</summary>
    public void Use() => (BasePlayerCharacterController.Singleton as PlayerCharacterController)?.Use(shown);

    public void Change()
    {
        if (shown.Exists())
            ClientGenericActions.ManageBuilding(shown);
    }

    protected override void OnLateFrame()
    {
        var found = Find();
        if (found == shown && hint.ActiveSelf == found is not null && language == LanguageManager.CurrentLanguageKey)
            return;
        (shown, language) = (found, LanguageManager.CurrentLanguageKey);
        hint.SetActive(found is not null);
        changeHint.SetActive(found is { IsSceneObject: false });
        text.Text = found?.Title ?? "";
    }

    private static BuildingEntity? Find() =>
        !PlacingHint.IsPlacing && PanelAccess.IsNoneOpen
        && BasePlayerCharacterController.Singleton is PlayerCharacterController controller && controller.Exists()
            ? controller.DetectiveBuilding?.FindUsable()
            : null;
}
