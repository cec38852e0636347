using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

namespace Brevant;

/// <summary>
/// A place that shows an item or a skill. What lies there can be dragged to another place; a double click does what
/// comes first to mind, and the right button opens the menu.
/// </summary>
public abstract class PlainSlot : Component, IBeginDrag, IDrag, IEndDrag, IDrop, IPointerClick, IPointerEnter, IPointerExit
{
    private const float DoubleClickSeconds = 0.35f;
    private const int AboveAll = 25;

    [Authored] protected Image icon = null!;
    [Authored] protected Label amount = null!;

    /// <summary>Covers the icon as far as the wait has still to go.</summary>
    [Authored] protected Image wait = null!;

    private Image? lifted;
    private bool isTaken;
    private double clickedAt = double.MinValue;
    private int shownAmount;

    public virtual bool IsEmpty => icon.Sprite is null;

    public void OnBeginDrag(PointerEvent pointer)
    {
        if (IsEmpty || pointer.Button != MouseButton.Left)
            return;
        isTaken = false;
        PlainGameplay.Current?.Tip.Hide(this);
        // A copy above everything; the pointer must reach what lies below it.
        lifted = icon.Copy(Canvas.Of(Transform)!.GameObject);
        lifted.Add<Canvas>().Order = AboveAll;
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
        if (pointer.Dragged?.Get<PlainSlot>() is { lifted: not null } source && source != this)
            source.isTaken = Take(source);
    }

    public void OnEndDrag(PointerEvent pointer)
    {
        if (lifted is null)
            return;
        PutDown();
        if (!isTaken && !Pointers.IsOverWidget)
            ThrowAway();
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        if (IsEmpty)
            return;
        if (pointer.Button == MouseButton.Right)
        {
            OpenMenu();
            return;
        }
        var isSecond = Time.UnscaledNow - clickedAt < DoubleClickSeconds;
        clickedAt = isSecond ? double.MinValue : Time.UnscaledNow;
        if (!isSecond && !IsUsedByOneClick)
            return;
        PlainGameplay.Current?.Tip.Hide(this); // something else may lie here in a moment
        Use();
    }

    public void OnPointerEnter(PointerEvent pointer)
    {
        if (!IsEmpty && Pointers.Dragged is null)
            PlainGameplay.Current?.Tip.Show(this, Describe());
    }

    public void OnPointerExit(PointerEvent pointer) => PlainGameplay.Current?.Tip.Hide(this);

    protected override void OnDisabled()
    {
        PutDown();
        PlainGameplay.Current?.Tip.Hide(this);
    }

    protected virtual bool IsUsedByOneClick => false;

    /// <summary>Something was dropped here. False if it can't be.</summary>
    protected abstract bool Take(PlainSlot source);

    protected abstract (string Title, string Text) Describe();

    protected virtual void Use() { }

    protected virtual void OpenMenu() { }

    /// <summary>It was dropped beside all panels.</summary>
    protected virtual void ThrowAway() { }

    protected void Show(Sprite? sprite, int newAmount)
    {
        icon.Sprite = sprite;
        if (newAmount == shownAmount)
            return;
        shownAmount = newAmount;
        amount.Text = newAmount > 1 ? $"{newAmount}" : "";
    }

    private void PutDown()
    {
        lifted?.GameObject.Destroy();
        lifted = null;
        icon.Opacity = 1;
    }
}
