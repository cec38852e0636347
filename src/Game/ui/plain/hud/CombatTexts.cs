/*
 * Shows combat amounts as labels that rise and fade over a creature. Add fills the next entry of a
 * fixed ring and gives it a start time, and OnLateFrame moves, shows and finally frees each entry
 * whose time has come. An entry is in use as long as its Entity isn't null; its label stays for
 * the next use.
 */
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Numbers that rise from whoever is hit or healed. The labels are made once and used again.</summary>
// After the camera has moved.
[HookOrder(LateFrame = 60)]
public sealed class CombatTexts : Component
{
    private const int Most = 32;
    private const float Seconds = 1.1f;

    /// <summary>Several over one creature come one after the other.</summary>
    private const float Pace = 0.2f;

    [Authored] private Label template = null!;

    private readonly Entry[] entries = new Entry[Most];
    private int last;

    public void Add(DamageableEntity entity, CombatAmountType type, int amount)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        var distance = Vector3.Distance(player.EntityTransform.Position, entity.EntityTransform.Position);
        if (distance > GameInstance.Singleton.combatTextDistance)
            return;
        var start = Time.UnscaledNow;
        // Several hits at once queue up: three at second 10 start at 10, 10.2 and 10.4. Freed
        // entries have no entity and don't count.
        foreach (var other in entries)
        {
            if (other.Entity == entity)
                start = Math.Max(start, other.Start + Pace);
        }
        // After the last slot it starts over, so a 33rd number takes the place of the oldest, even
        // if that is still shown.
        last = (last + 1) % Most;
        // By reference, because Entry is a struct and changes to a copy would be lost.
        ref var entry = ref entries[last];
        entry.Label ??= template.Copy(GameObject);
        (entry.Entity, entry.Start) = (entity, start);
        (entry.Label.Text, entry.Label.Colour, entry.Label.Size) = Describe(type, amount, isOwn: entity == player);
        // Hidden until its start; a reused label could otherwise still stand at its old place.
        entry.Label.GameObject.SetActive(false);
        // Neighbouring entries go left, middle and right: -36, 0 or 36.
        entry.Aside = (last % 3 - 1) * 36;
    }

    protected override void OnLateFrame()
    {
        for (var i = 0; i < Most; i++)
        {
            ref var entry = ref entries[i];
            if (entry.Entity is null)
                continue;
            // Runs from 0 to 1 over the label's life; below 0 it is still waiting its turn.
            var age = (float)(Time.UnscaledNow - entry.Start) / Seconds;
            if (age < 0)
                continue;
            // A number that can't be placed is only hidden; it goes on ageing and may appear
            // later.
            var isShown = age < 1 && entry.Entity.Exists() && Place(entry, age);
            entry.Label.GameObject.SetActive(isShown);
            if (age >= 1 || !entry.Entity.Exists())
                entry.Entity = null;
        }
    }

    private static bool Place(Entry entry, float age)
    {
        if (Camera.Main is not { } camera)
            return false;
        var at = camera.WorldToScreen(entry.Entity!.CombatTextTransform.Position);
        // The point isn't in front of the camera.
        if (at.Z <= 0)
            return false;
        // Fast at first, then slower: at age 0.5 it is 0.75, which puts the label 20 + 42 = 62
        // units up before scaling.
        var eased = 1 - (1 - age) * (1 - age);
        var scale = Canvas.ScreenScale;
        entry.Label.Transform.Position = new Vector3(at.X + entry.Aside * scale, at.Y + (20 + 56 * eased) * scale, 0);
        // Opaque for the first two thirds, then fading: at age 0.9 the opacity is 0.3.
        entry.Label.Opacity = Math.Min(1, (1 - age) * 3);
        return true;
    }

    /// <summary>
    /// Damage to the player's own character is marked with Theme.Bad, so that it stands out from
    /// damage to others.
    /// </summary>
    private static (string Text, Colour Colour, float Size) Describe(CombatAmountType type, int amount, bool isOwn) => type switch
    {
        CombatAmountType.Miss => ("Miss", Theme.Faint, 18),
        CombatAmountType.CriticalDamage => ($"{amount}!", isOwn ? Theme.Bad : Theme.Accent, 34),
        CombatAmountType.BlockedDamage => ($"Blocked {amount}", isOwn ? Theme.Bad : Theme.Faint, 18),
        CombatAmountType.NormalDamage or CombatAmountType.TrueDamage => ($"{amount}", isOwn ? Theme.Bad : Theme.Ink, 24),
        CombatAmountType.HpRecovery or CombatAmountType.HpLeech => ($"+{amount}", Theme.Good, 22),
        CombatAmountType.MpRecovery or CombatAmountType.MpLeech => ($"+{amount}", PlainColours.Mp, 20),
        CombatAmountType.StaminaRecovery or CombatAmountType.StaminaLeech => ($"+{amount}", PlainColours.Stamina, 20),
        CombatAmountType.FoodRecovery => ($"+{amount}", PlainColours.Food, 20),
        CombatAmountType.WaterRecovery => ($"+{amount}", PlainColours.Water, 20),
        CombatAmountType.HpDecrease => ($"{amount}", Theme.Bad, 22),
        _ => ($"{amount}", Theme.Faint, 18),
    };

    private struct Entry
    {
        public Label Label;
        public DamageableEntity? Entity;
        public double Start;
        public float Aside;
    }
}
