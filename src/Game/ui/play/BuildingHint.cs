using System.Globalization;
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

    private (BuildingEntity? Building, bool IsCold, string? Language) shown;

    /// <summary>What the key would use.</summary>
    public static BuildingEntity? Named { get; private set; }

    /// <summary>For the hint's button; its key does the same.</summary>
    public void Use() => (BasePlayerCharacterController.Singleton as PlayerCharacterController)?.Use(shown.Building);

    public void Change()
    {
        if (shown.Building.Exists())
            ClientGenericActions.ManageBuilding(shown.Building);
    }

    protected override void OnDisabled() => Named = null;

    protected override void OnLateFrame()
    {
        var found = Find();
        Named = found;
        var now = (found, found is CampFireEntity { IsTurnOn: false } or CampfireEntity { IsFire: false }, LanguageManager.CurrentLanguageKey);
        if (now == shown && hint.ActiveSelf == found is not null)
            return;
        shown = now;
        hint.SetActive(found is not null);
        changeHint.SetActive(found is { IsSceneObject: false });
        text.Text = shown.IsCold ? LocalizeManager.Instance.GetText("TEXT_NEEDS_WOOD")
            : found is null ? ""
            : TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_USE_THING"), WithinSentence(found.Title));
    }

    /// <summary>Things have capitals only where they stand alone.</summary>
    internal static string WithinSentence(string title) => title.Length == 0 ? "" : $"{char.ToLower(title[0], CultureInfo.CurrentCulture)}{title[1..]}";

    private static BuildingEntity? Find() =>
        !PlacingHint.IsPlacing && PanelAccess.IsNoneOpen
        && PlayerCharacterController.Current is { } controller
            ? controller.DetectiveBuilding?.FindUsable()
            : null;
}
