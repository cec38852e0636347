using Engine.Widgets;

namespace Torvane;

// A skill that needs a place is aimed first. Only one is, whichever bar it lies on.
public partial class UICharacterHotkeys
{
    private static UICharacterHotkey? otherHotkey;

    /// <summary>The pointer belongs to it.</summary>
    public static UICharacterHotkey? UsingHotkey { get => field.Exists() ? field : null; private set; }

    public static AimPosition HotkeyAimPosition { get; private set; }

    /// <summary>Uses what lies on no hotkey as if it did.</summary>
    public static UICharacterHotkey OtherHotkey
    {
        get
        {
            if (otherHotkey.Exists())
                return otherHotkey;
            var made = new GameObject("_OtherHotkey");
            made.Transform.LocalScale = Vector3.Zero;
            return otherHotkey = made.Add<UICharacterHotkey>();
        }
    }

    /// <summary>None only gives up the aim in use.</summary>
    public static void SetUsingHotkey(UICharacterHotkey? hotkey)
    {
        if (IsAnyHotkeyJoyStickDragging())
            return;
        if (UsingHotkey is { } before)
        {
            before.FinishAimControls(true, HotkeyAimPosition);
            Forget();
        }
        UsingHotkey = hotkey;
        if (hotkey is null)
            return;
        hotkey.StartAim();
        if (hotkey.IsChanneledAbility())
            hotkey.StartChanneledAbility();
    }

    public static void FinishHotkeyAimControls(bool isCancel)
    {
        if (UsingHotkey is not { } hotkey)
            return;
        hotkey.FinishAimControls(isCancel, HotkeyAimPosition);
        Forget();
    }

    public static void SetupAndUseOtherHotkey(HotkeyType type, string relateId)
    {
        OtherHotkey.Data = new() { type = type, relateId = relateId };
        OtherHotkey.OnClickUse();
    }

    private static void Forget() => (UsingHotkey, HotkeyAimPosition) = (null, default);

    private void UpdateMouseAim()
    {
        if (UsingHotkey is not { } hotkey)
            return;
        HotkeyAimPosition = hotkey.UpdateAimControls(Vector2.Zero);
        if (InputManager.GetMouseButtonDown(0) && !hotkey.IsChanneledAbility() && !UIBlockController.IsBlockController() && !Pointers.IsOverWidget)
            FinishHotkeyAimControls(false);
    }
}
