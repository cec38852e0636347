/*
 * Shows the worn slots, the bag's slots, the weight and the gold of the playing character.
 * OnCreated makes the worn slots once, the two hands and then the armour places; OnFrame grows the
 * bag through Fit and rewrites the labels only when their numbers change. The bag's slots look up
 * their own items, so they are given only an index.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the character wears and carries.</summary>
public sealed class BagPanel : Component
{
    [Authored] private GameObject carried = null!;
    [Authored] private ItemSlot itemSlot = null!;
    [Authored] private GameObject worn = null!;
    [Authored] private WornSlot wornSlot = null!;
    [Authored] private Label weight = null!;
    [Authored] private Label gold = null!;

    private readonly List<ItemSlot> slots = [];
    private int shownWeight = -1;
    private int shownLimit;
    private int shownGold = -1;

    protected override void OnCreated()
    {
        Add().SetHand(isLeft: false, "Right hand");
        Add().SetHand(isLeft: true, "Left hand");
        foreach (var armorType in GameInstance.ArmorTypes.Values)
        {
            // An armour type with two equippable slots gets places 0 and 1, and a guild badge gets
            // none.
            for (byte i = 0; i < armorType.EquippableSlots && !armorType.IsGuildBadge; i++)
                Add().SetArmour(armorType, i);
        }

        WornSlot Add()
        {
            var made = wornSlot.Copy(worn);
            made.GameObject.SetActive(true);
            return made;
        }
    }

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        // Items beyond the limit still get a slot: 32 items with a limit of 30 make 32 slots.
        Fit(Math.Max(player.NonEquipItems.Count, player.CachedData.LimitItemSlot));
        var (now, limit) = (Numbers.RoundToInt(player.CachedData.TotalItemWeight), Numbers.RoundToInt(player.CachedData.LimitItemWeight));
        if ((now, limit) != (shownWeight, shownLimit))
        {
            (shownWeight, shownLimit) = (now, limit);
            weight.Text = $"Weight {now} / {limit}";
            // Both numbers are already rounded, so 50.4 against a limit of 50 is not marked as too
            // heavy.
            weight.Colour = now > limit ? Theme.Bad : Theme.Faint;
        }
        if (player.Gold != shownGold)
        {
            shownGold = player.Gold;
            gold.Text = $"{shownGold} gold";
        }
    }

    /// <summary>
    /// Slots past count are switched off and kept for later, so a slot's Index stays equal to its
    /// position in the list.
    /// </summary>
    private void Fit(int count)
    {
        while (slots.Count < count)
        {
            var made = itemSlot.Copy(carried);
            made.Index = slots.Count;
            made.GameObject.SetActive(true);
            slots.Add(made);
        }
        for (var i = 0; i < slots.Count; i++)
            slots[i].GameObject.SetActive(i < count);
    }
}
