using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says where the portal leads before which the player stands: a way that leads by itself ends there, and nobody is taken on unasked.</summary>
public sealed class PortalHint : Component
{
    private const float Near = 6; // metres

    [Authored] private GameObject hint = null!;
    [Authored] private Label text = null!;

    private (BaseMapInfo? Map, string? Language) shown;

    protected override void OnFrame()
    {
        var now = (FindBefore(), LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        hint.SetActive(shown.Map is not null);
        if (shown.Map is { } map)
            text.Text = Tell(map);
    }

    /// <summary>Guests can't go on by themselves.</summary>
    internal static string Tell(BaseMapInfo map)
    {
        var mayGoOn = GameInstance.PlayingCharacter is not { } player || BaseGameNetworkManager.Singleton?.MayLead(player) != false;
        return TextFormat.Format(LocalizeManager.Instance.GetText(mayGoOn ? "TEXT_THROUGH_PORTAL" : "TEXT_HOST_GOES_FIRST"), map.Title);
    }

    private static BaseMapInfo? FindBefore() =>
        GameInstance.PlayingCharacterEntity is { } player && player.Exists() && !PlayerCharacterController.IsFighting
            ? WarpPortalEntity.FindAt(player.EntityTransform.Position, Near)?.warpToMapInfo
            : null;
}
