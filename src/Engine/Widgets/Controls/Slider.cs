/*
 * Keeps one number within a range and shows it by moving the anchors of a bar and a handle.
 * Dragging, arrow keys and the properties end in Set, which rounds, limits, stores, shows and
 * reports the value. Dragging goes by way of Share, which turns a place on the rectangle into a
 * value. Focus, pointer state and the switch come from Selectable.
 */
using System.Numerics;
using Engine.Devices;

namespace Engine.Widgets;

/// <summary>A number between two others, set by dragging a handle along the rectangle.</summary>
[NeedsTransform(typeof(RectTransform))]
public class Slider : Selectable, IDrag
{
    // A twentieth of the way for each press of an arrow key.
    private const float KeySteps = 20;

    /// <summary>Only when the value has really changed.</summary>
    public AuthoredEvent<float> onValueChanged = new();

    [Authored] private float min;
    [Authored] private float max = 1;
    [Authored] private float value;
    [Authored] private bool isWhole;
    [Authored] private bool isUpright;
    [Authored] private RectTransform? bar;
    [Authored] private RectTransform? handle;

    public float Min
    {
        get => min;
        set
        {
            min = value;
            Set(this.value, isSilent: false);
        }
    }

    public float Max
    {
        get => max;
        set
        {
            max = value;
            Set(this.value, isSilent: false);
        }
    }

    public float Value { get => value; set => Set(value, isSilent: false); }

    /// <summary>0 to 1.</summary>
    public float Share
    {
        // An empty or reversed range gives 0 and avoids a division by zero.
        get => max > min ? (value - min) / (max - min) : 0;
        set => Value = min + (max - min) * value;
    }

    /// <summary>Only whole numbers.</summary>
    public bool IsWhole
    {
        get => isWhole;
        set
        {
            isWhole = value;
            Set(this.value, isSilent: false);
        }
    }

    /// <summary>
    /// For showing a value that comes from elsewhere: listeners hear nothing of it.
    /// </summary>
    public void SetSilently(float newValue) => Set(newValue, isSilent: true);

    public override void OnPointerDown(PointerEvent pointer)
    {
        // The base takes the focus first; then the value jumps to the pressed point without
        // waiting for a movement.
        base.OnPointerDown(pointer);
        OnDrag(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left || !CanBeUsed)
            return;
        var rect = (RectTransform)Transform;
        var at = rect.ToLocalPoint(pointer.Position);
        var area = rect.Rect;
        var share = isUpright ? (at.Y - area.Y) / area.Height : (at.X - area.X) / area.Width;
        // A rectangle without length divides by zero; the value then stays as it is.
        if (float.IsFinite(share))
            Share = Math.Clamp(share, 0, 1);
    }

    public override void OnMove(MoveDirection direction)
    {
        var step = direction switch
        {
            MoveDirection.Right when !isUpright => 1,
            MoveDirection.Up when isUpright => 1,
            MoveDirection.Left when !isUpright => -1,
            MoveDirection.Down when isUpright => -1,
            _ => 0,
        };
        // Keys across the slider lead on to a neighbour. Keys along it change the value, by at
        // least 1 for whole numbers: 0 to 10 would give 0.5, 0 to 100 gives 5.
        if (step == 0)
            base.OnMove(direction);
        else
            Value += step * (isWhole ? MathF.Max(1, MathF.Round((max - min) / KeySteps)) : (max - min) / KeySteps);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Brings an authored value into its range without telling anyone. Set shows nothing when
        // the value stays the same, so Show has to follow.
        Set(value, isSilent: true);
        Show();
    }

    private void Set(float newValue, bool isSilent)
    {
        if (isWhole)
            newValue = MathF.Round(newValue);
        // With a maximum below the minimum, the minimum wins. NaN fails the comparison and becomes
        // the minimum, too.
        newValue = newValue > min ? Math.Min(newValue, Math.Max(min, max)) : min;
        if (newValue == value)
            return;
        value = newValue;
        Show();
        if (!isSilent)
            onValueChanged.Invoke(value);
    }

    private void Show()
    {
        var share = Share;
        if (bar is not null)
            bar.AnchorMax = isUpright ? new Vector2(bar.AnchorMax.X, share) : new Vector2(share, bar.AnchorMax.Y);
        if (handle is null)
            return;
        // Both anchors get the same share, so the handle keeps its size and moves, while the bar
        // above moves only its far end and grows.
        handle.AnchorMin = isUpright ? new Vector2(handle.AnchorMin.X, share) : new Vector2(share, handle.AnchorMin.Y);
        handle.AnchorMax = isUpright ? new Vector2(handle.AnchorMax.X, share) : new Vector2(share, handle.AnchorMax.Y);
    }
}
