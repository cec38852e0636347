using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the key for picking up says: among players also whose the thing is, so that nobody feels like a thief.</summary>
public sealed class PickUpText : Component
{
    [Authored] private Label text = null!;

    private (IPickupActivatableEntity? Thing, string? Language) shown;

    protected override void OnFrame()
    {
        if (BasePlayerCharacterController.Singleton is not PlayerCharacterController controller || !controller.Exists())
            return;
        var now = (controller.FindNearestPickup(), LanguageManager.CurrentLanguageKey);
        if (shown == now)
            return;
        shown = now;
        text.Text = Tell(now.Item1 as ItemDropEntity, GameInstance.PlayingCharacterEntity?.Id);
    }

    private static string Tell(ItemDropEntity? drop, string? own)
    {
        var texts = LocalizeManager.Instance;
        if (drop is not null && FindOther(drop, own) is { } other)
            return TextFormat.Format(texts.GetText(own is not null && drop.Looters.Contains(own) ? "TEXT_LOOT_SHARED" : "TEXT_LOOT_LEFT"), Markup.Neutralize(other));
        return texts.GetText("KEY_PICKUPITEM");
    }

    // Whoever has gone won't mind.
    private static string? FindOther(ItemDropEntity drop, string? own)
    {
        foreach (var id in drop.Looters)
        {
            if (id != own && GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(id, out var player) == true)
                return player.CharacterName;
        }
        return null;
    }
}
