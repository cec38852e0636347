/*
 * Gives a hotkey its own on-screen stick and turns drags of it into aiming. OnStarted copies the
 * bar's stick prefab beside the key and registers this handler with the bar, which from then on
 * calls UpdateEvent. A drag makes the key the one in use, each further update stores the aim, and
 * letting go finishes or cancels it. IsDragging is this handler's own state and may lag behind the
 * stick's.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A stick over a hotkey: drag to aim, let go to use it.</summary>
public partial class UICharacterHotkeyJoystickEventHandler : Component, IHotkeyJoystickEventHandler
{
    private MobileMovementJoystick? _joystick;
    private string _hotkeyAxisNameX = "";
    private string _hotkeyAxisNameY = "";
    private RectTransform? _hotkeyCancelArea;

    public UICharacterHotkey? UICharacterHotkey { get; private set; }

    public bool Interactable => true;

    public bool IsDragging { get; private set; }

    public AimPosition AimPosition { get; private set; }

    public void UpdateEvent()
    {
        if (!this.Exists() || !UICharacterHotkey.Exists() || !_joystick.Exists())
            return;
        _joystick.Interactable = true;
        // What needs no aim is pressed like any button.
        _joystick.GameObject.SetActive(IsDragging || UICharacterHotkey.HasCustomAimControls());
        if (!IsDragging)
            ((RectTransform)_joystick.Transform).LocalPosition = Transform.LocalPosition; // keys may be moved
        if (!IsDragging && _joystick.IsDragging)
        {
            // Has to come before IsDragging is set: SetUsingHotkey does nothing while any
            // registered handler is dragging, and this one is registered too.
            UICharacterHotkeys.SetUsingHotkey(UICharacterHotkey);
            IsDragging = true;
        }
        // The key isn't in use when another stick was already being dragged, or when the aim was
        // ended elsewhere. The drag is dropped without using anything.
        if (UICharacterHotkeys.UsingHotkey != UICharacterHotkey)
        {
            IsDragging = false;
            return;
        }
        if (IsDragging && _joystick.IsDragging)
        {
            // The bar copies this into HotkeyAimPosition right after UpdateEvent.
            AimPosition = UICharacterHotkey.UpdateAimControls(
                new Vector2(InputManager.GetAxis(_hotkeyAxisNameX, false), InputManager.GetAxis(_hotkeyAxisNameY, false)));
        }
        if (!IsDragging || _joystick.IsDragging)
            return;
        // The axes aren't read in the update in which the stick is let go, so the aim from the
        // last dragged update counts. Without a cancel area the skill is always used.
        UICharacterHotkeys.FinishHotkeyAimControls(_hotkeyCancelArea?.Contains(_joystick.CurrentPosition) == true);
        IsDragging = false;
    }

    protected override void OnStarted()
    {
        UICharacterHotkey = Get<UICharacterHotkey>();
        // The bar is known only once Setup has run on the hotkey, so a missing one ends here with
        // an error and no stick is made.
        if (UICharacterHotkey is null)
            Log.Error("UICharacterHotkey should not be null.");
        else if (UICharacterHotkey.UICharacterHotkeys is not { } bar)
            Log.Error("UICharacterHotkey.UICharacterHotkeys should not be null.");
        else if (bar.hotkeyAimJoyStickPrefab is null)
            Log.Error("UICharacterHotkey.UICharacterHotkeys.hotkeyAimJoyStickPrefab should not be null.");
        else
            MakeJoystick(bar, bar.hotkeyAimJoyStickPrefab);
    }

    private void MakeJoystick(UICharacterHotkeys bar, MobileMovementJoystick template)
    {
        // Each stick gets axes named after its key, so that two sticks don't feed each other: id 1
        // gives HotkeyAxisX_1 and HotkeyAxisY_1.
        var id = UICharacterHotkey!.hotkeyId;
        (_hotkeyAxisNameX, _hotkeyAxisNameY) = ($"HotkeyAxisX_{id}", $"HotkeyAxisY_{id}");
        LayoutQueue.Run(); // the bar's keys have to be in their places
        // Copied inactive, so that size, place and axis names are set before it wakes. It shares
        // the key's parent, which lets UpdateEvent copy the local position as it is.
        _joystick = template.Copy(Transform.Parent!.GameObject, active: false);
        var (place, rect) = ((RectTransform)Transform, (RectTransform)_joystick.Transform);
        (rect.AnchorMin, rect.AnchorMax, rect.Pivot) = (place.AnchorMin, place.AnchorMax, place.Pivot);
        (rect.Size, rect.LocalPosition) = (place.Size, place.LocalPosition);
        (_joystick.axisXName, _joystick.axisYName) = (_hotkeyAxisNameX, _hotkeyAxisNameY);
        _joystick.SetAsLastSiblingOnDrag = _joystick.HideWhileIdle = _joystick.Interactable = true;
        _joystick.GameObject.SetActive(true);
        bar.RegisterHotkeyJoystick(this);
        _hotkeyCancelArea = bar.hotkeyCancelArea;
    }
}
