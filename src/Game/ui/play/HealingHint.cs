/*
 * Looks every 0.3 seconds, also while game time stands still, for a hotkey whose skill would heal
 * someone other than the player. FindWounded gives both the wounded and the slot, or neither, and
 * that pair decides whether the hint is seen and what it says.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says which friend the key of a healing skill would heal now.</summary>
public sealed class HealingHint : Component
{
    private const double BetweenLooks = 0.3;

    [Authored] private GameObject hint = null!;
    [Authored] private KeyCap key = null!;
    [Authored] private Label text = null!;

    private double nextLook;
    private (BaseCharacterEntity?, UICharacterHotkey?) shown;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < nextLook)
            return;
        nextLook = Time.UnscaledNow + BetweenLooks;
        var (wounded, slot) = FindWounded();
        hint.SetActive(wounded is not null);
        // The pair is kept while the hint is hidden, so the same friend with the same slot needs
        // no new text.
        if (wounded is null || shown == (wounded, slot))
            return;
        shown = (wounded, slot);
        key.Show(slot!.buttonName, KeyRow.NameOf(slot.key));
        text.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_HEAL_FRIEND"), wounded.Title);
    }

    private static (BaseCharacterEntity? Wounded, UICharacterHotkey? Slot) FindWounded()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || player.IsDead()
            || BasePlayerCharacterController.Singleton is not PlayerCharacterController controller || !controller.Exists()
            || controller.PlayersNearby() is not { Count: > 0 })
            return default;
        // The first slot that fits wins, so the order of the hotkeys decides, not who is worst
        // wounded. A skill that would heal the player himself, or can't be used on the friend now,
        // leaves the turn to the next slot.
        foreach (var slot in UICharacterHotkey.All)
        {
            if (slot.GetAssignedSkill(out var skill, out var level)
                && controller.FindHealed(skill, level) is { } healed
                && healed != player
                && skill.CanUse(player, level, false, healed.ObjectId, out _))
                return (healed, slot);
        }
        return default;
    }
}
