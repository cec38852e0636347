/*
 * Turns a left click or a submit into Press, which plays the sound and invokes onClick if the
 * button can be used; in a list row, moving onto it from a sibling can press it too.
 */
using Engine.Devices;
using Engine.Sounds;

namespace Engine.Widgets;

public class Button : Selectable, IPointerClick, ISubmit
{
    public AuthoredEvent onClick = new();

    private const double DoubleClick = 0.4;

    [Authored] private Sound? sound;

    /// <summary>A double click does once what it does: it may cost something.</summary>
    [Authored] private bool isOnce;

    // By the pointer.
    private static (Button? Which, double At) lastClick;

    public void OnPointerClick(PointerEvent pointer)
    {
        // A refused click doesn't renew the time: with isOnce, clicks at 0, 0.3 and 0.5 seconds
        // press at 0 and 0.5.
        if (pointer.Button != MouseButton.Left || isOnce && lastClick.Which == this && Time.UnscaledNow - lastClick.At < DoubleClick)
            return;
        lastClick = (this, Time.UnscaledNow);
        Press();
    }

    public void OnSubmit()
    {
        if (Focus.IsVisible && Get<ListRow>() is { IsChosen: true })
            OnMove(MoveDirection.Right);
        else
            Press();
    }

    /// <summary>Does what a click does.</summary>
    public void Press()
    {
        if (!CanBeUsed)
            return;
        LastPressed = this;
        if (sound is not null)
            SoundOutput.Play(sound, SoundOutput.GetVolume(SoundOutput.Widgets));
        onClick.Invoke();
    }

    internal override Selectable EnterFrom(Selectable other)
    {
        if (Get<ListRow>() is not { } row)
            return this;
        // Coming from outside the row's parent, the focus goes to the chosen row, if there is one,
        // without pressing anything.
        if (other.Transform.Parent != Transform.Parent)
            return row.FindChosen() ?? this;
        if (!row.IsChosen)
            Press();
        return this;
    }
}
