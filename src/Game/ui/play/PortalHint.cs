using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says where the portal leads before which the player stands: a way that leads by itself ends there, and nobody is taken on unasked.</summary>
public sealed class PortalHint : Component
{
    private const float Near = 6; // metres
    private const double BetweenLooks = 0.3;

    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;

    private readonly List<WarpPortalEntity> portals = [];
    private (BaseMapInfo? Map, string? Language) shown;
    private double nextLook;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook)
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        var now = (FindBefore(), LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        hint.SetActive(shown.Map is not null);
        if (shown.Map is { } map)
            text.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_THROUGH_PORTAL"), map.Title);
    }

    private BaseMapInfo? FindBefore()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || PlayerCharacterController.IsFighting)
            return null;
        if (portals.Count == 0) // a guest hears of them later
            Scenes.FindAll(portals);
        foreach (var portal in portals)
        {
            if (portal.Exists() && portal.warpToMapInfo.Exists() && MapPlane.Along(portal.Transform.Position - player.EntityTransform.Position).Length() < Near)
                return portal.warpToMapInfo;
        }
        return null;
    }
}
