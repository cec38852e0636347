using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the key for picking up says: among players also whose the thing is, so that nobody feels like a thief.</summary>
public sealed class PickUpText : Component
{
    [Authored] private Label text = null!;

    /// <summary>What it would take first.</summary>
    [Authored] private Label thing = null!;

    private (BaseGameEntity? Thing, string? Language) shown;

    protected override void OnEnabled() => Write();

    protected override void OnFrame() => Write();

    private void Write()
    {
        if (BasePlayerCharacterController.Singleton is not BrevantCharacterController controller || !controller.Exists())
            return;
        (BaseGameEntity? Thing, string? Language) now = (controller.FindNextToTake(), LanguageManager.CurrentLanguageKey);
        // Its plate may still be seen for a moment after that has gone, or be seen for the first time then.
        if (shown == now || now.Thing is null && shown.Language == now.Language)
            return;
        shown = now;
        var (drop, own, texts) = (now.Thing as ItemDropEntity, GameInstance.PlayingCharacterEntity?.Id, LocalizeManager.Instance);
        var other = drop is null ? null : FindOther(drop, own);
        text.Text = other is null
            ? texts.GetText(now.Thing is HarvestableEntity or ItemDropEntity { Plant: not null } ? "TEXT_PICK_PLANT" : "KEY_PICKUPITEM")
            : TextFormat.Format(
                texts.GetText(own is not null && drop!.Looters.Contains(own) ? "TEXT_LOOT_SHARED" : SuitsFriend(drop!) ? "TEXT_LOOT_SUITS" : "TEXT_LOOT_LEFT"),
                Markup.Neutralize(other));
        thing.Text = now.Thing?.Title ?? "";
        thing.GameObject.SetActive(other is null && thing.Text.Length > 0);
    }

    // Else it would have been for both.
    private static bool SuitsFriend(ItemDropEntity drop) =>
        GameInstance.JoinedParty is { shareItem: true } party && drop.Looters.Any(party.IsMember);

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
