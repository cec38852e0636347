/*
 * Shows one place of the grid's bag and handles dragging between places. The slot where the drag
 * began owns the lifted copy; OnDrop runs on the slot below the pointer, asks the bag to swap, and
 * notes the outcome in the source's isTaken. OnEndDrag on the source then reads it, so the drop
 * must be reported before the end of the drag.
 */
using System.Numerics;
using Engine;
using Engine.Widgets;

namespace Client;

/// <summary>One place of the bag. Its icon can be dragged out; if nobody takes it, it glides back.</summary>
internal sealed class BagSlot : Component, IBeginDrag, IDrag, IEndDrag, IDrop
{
    private const float GlideSeconds = 0.18f;

    [Authored] private Image icon = null!;
    [Authored] private Label amount = null!;
    [Authored] private GameObject seal = null!;

    private BagGrid grid = null!;
    private int place;
    /// <summary>
    /// Null means that nothing is lifted; the other drag methods then do nothing.
    /// </summary>
    private Image? lifted;
    private bool isTaken;

    public void Follow(BagGrid newGrid, int newPlace, ToggleGroup group)
    {
        (grid, place) = (newGrid, newPlace);
        var toggle = Get<Toggle>()!;
        toggle.Group = group;
        toggle.onValueChanged.Add(isOn =>
        {
            // Reads the bag when toggled, so it finds what lies there now, not what lay there at
            // the start.
            if (isOn)
                grid.Choose(grid.Bag[place]);
        });
    }

    public void Show(BagItem? item)
    {
        icon.Sprite = item?.Icon;
        amount.Text = item is { Amount: > 1 } ? $"{item.Amount}" : "";
        seal.SetActive(item is { IsFixed: true });
        // Keeps the details right when a swap changes the chosen place.
        if (Get<Toggle>()!.IsOn)
            grid.Choose(item);
    }

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (grid.Bag[place] is null)
            return;
        isTaken = false;
        // A copy above everything; the pointer must reach what lies below it.
        lifted = icon.Copy(Canvas.Of(Transform)!.GameObject);
        lifted.Rect.Anchor = Anchor.Centre;
        lifted.Rect.Size = icon.Rect.Size * 1.15f;
        icon.Opacity = 0.25f;
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (lifted is not null)
            lifted.Transform.Position = new Vector3(pointer.Position, 0);
    }

    public void OnDrop(PointerEvent pointer)
    {
        // Dropping on its own place, or on a fixed item, makes TryMove return false, and the icon
        // glides back.
        if (pointer.Dragged?.Get<BagSlot>() is { lifted: not null } source)
            source.isTaken = grid.Bag.TryMove(source.place, place);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (lifted is null)
            return;
        if (isTaken)
            PutDown();
        else
            StartRoutine(GlideBack());
    }

    /// <summary>
    /// The copy hangs under the canvas, not under this slot, so it wouldn't vanish with it.
    /// </summary>
    protected override void OnDisabled() => PutDown();

    private IEnumerator<Wait> GlideBack()
    {
        var from = lifted!.Transform.Position;
        for (var time = 0f; time < GlideSeconds; time += Time.UnscaledDelta)
        {
            var left = 1 - time / GlideSeconds;
            // Squaring slows the end: at half the time a quarter of the way is left. The icon's
            // position is read each frame, so the glide still ends there if the slot moves.
            lifted.Transform.Position = Vector3.Lerp(icon.Transform.Position, from, left * left);
            yield return Wait.Frame;
        }
        PutDown();
    }

    private void PutDown()
    {
        lifted?.GameObject.Destroy();
        lifted = null;
        icon.Opacity = 1;
    }
}
