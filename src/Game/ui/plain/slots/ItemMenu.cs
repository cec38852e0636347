/*
 * Offers to use one item of the bag, put it on a hotkey or drop it. Open remembers the slot, sets
 * up the buttons and places the menu beside the slot. Each button closes the menu and then acts on
 * what the slot holds at that moment, or does nothing if it has become empty.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What can be done with an item of the bag.</summary>
public sealed class ItemMenu : Component
{
    [Authored] private Label useText = null!;
    [Authored] private Button use = null!;
    [Authored] private Button hotkey = null!;
    [Authored] private Button drop = null!;
    [Authored] private HotkeyBar hotkeys = null!;

    private ItemSlot? slot;

    public void Open(ItemSlot newSlot)
    {
        if (newSlot.Item is not { } item)
            return;
        slot = newSlot;
        PlainGameplay.Current?.Tip.Hide(newSlot);
        var isWorn = item.GetEquipmentItem() is not null;
        var isUsed = item.GetUsableItem() is not null;
        use.GameObject.SetActive(isWorn || isUsed);
        hotkey.GameObject.SetActive(isWorn || isUsed);
        drop.IsInteractable = item.GetItem() is { restrictDropping: false };
        useText.Text = isWorn ? "Wear" : "Use";
        GameObject.SetActive(true);
        // Must come after the buttons and the text are set and before Size is read, so that the
        // menu is measured as it will be seen.
        LayoutQueue.Run();
        // Beside the item, so that it can still be seen.
        var place = ((RectTransform)newSlot.Transform).WorldRect;
        var size = ((RectTransform)Transform).Size * Canvas.ScreenScale;
        // On a screen 1920 wide, a menu of 200 beside a slot that ends at 1800 would reach 2000,
        // so it goes to the left of the slot.
        var x = place.Right + size.X < Engine.Devices.Screen.Width ? place.Right : place.X - size.X;
        // The height is kept at size.Y or more: a menu 300 high for a slot whose top is at 120 is
        // placed at 300.
        Transform.Position = new Vector3(x, Math.Max(place.Top, size.Y), 0);
    }

    public void Close() => GameObject.SetActive(false);

    protected override void OnCreated()
    {
        Bind(use, found => Inventory.Use(found.Index));
        Bind(hotkey, found => hotkeys.Assign(found.Item!));
        Bind(drop, found => Inventory.Drop(found.Index));
    }

    private void Bind(Button button, Action<ItemSlot> act) =>
        button.onClick.Add(() =>
        {
            Close();
            if (slot is { IsEmpty: false } found)
                act(found);
        });
}
