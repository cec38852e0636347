/*
 * Shows a button while another player is the target, and on a click passes him to
 * ClientGenericActions.ActivatePlayer.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Beside the name of a selected player: what one can ask of him.</summary>
public sealed class TargetPlayerMenu : Component
{
    [Authored] private UICharacterEntity target = null!;
    [Authored] private Button button = null!;

    /// <summary>
    /// Null for one's own character, for targets that aren't players and for a player who is gone;
    /// looked up anew at each use.
    /// </summary>
    private BasePlayerCharacterEntity? Player => target.Data is BasePlayerCharacterEntity { IsOwnerClient: false } player && player.Exists() ? player : null;

    protected override void OnCreated() => button.onClick.Add(() =>
    {
        if (Player is { } player)
            ClientGenericActions.ActivatePlayer(player);
    });

    protected override void OnFrame()
    {
        if (button.GameObject.ActiveSelf != Player is not null)
            button.GameObject.SetActive(Player is not null);
    }
}
