using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

// A skill that needs a place is aimed first. Only one is, whichever bar it lies on.
public partial class UICharacterHotkeys
{
    private static UICharacterHotkey? otherHotkey;
    private static int endedIn = -1;

    /// <summary>The attack says where a skill falls; also in the frame in which it has.</summary>
    public static bool IsAimedByAttack => endedIn == Time.Frame || UsingHotkey is { } hotkey && (Gamepads.AreUsed || hotkey.IsSkill);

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

    /// <summary>Not where the pointer is.</summary>
    public static void FinishHotkeyAimControls(AimPosition place)
    {
        HotkeyAimPosition = place;
        FinishHotkeyAimControls(false);
    }

    public static void SetupAndUseOtherHotkey(HotkeyType type, string relateId)
    {
        OtherHotkey.Data = new() { type = type, relateId = relateId };
        OtherHotkey.OnClickUse();
    }

    private static void Forget()
    {
        (UsingHotkey, HotkeyAimPosition, endedIn) = (null, default, (int)Time.Frame);
        Brevant.GameplayScreen.Current?.NoteClosed();
    }

    private void UpdateMouseAim()
    {
        if (UsingHotkey is not { } hotkey)
            return;
        HotkeyAimPosition = hotkey.UpdateAimControls(Gamepads.AreUsed ? Vector2.UnitY / 2 : Vector2.Zero);
        if (!IsChosen(hotkey) || hotkey.IsChanneledAbility() || UIBlockController.IsBlockController() || IsPlacedInVain())
            return;
        // An attack is for somebody or costs nothing, a click is for a place.
        if (IsAttack(hotkey) && hotkey.IsForPlaceOfFoe && BasePlayerCharacterController.Singleton?.IsFoeAt(HotkeyAimPosition.position) == false)
            hotkey.UseOnFoe();
        else
            FinishHotkeyAimControls(false);
    }

    // The player is told why, and looks on.
    private static bool IsPlacedInVain() =>
        BasePlayerCharacterController.Singleton?.ConstructingBuildingEntity is { } building && building.Exists() && !building.CanBuild();

    // When the button comes up, so that it doesn't strike as well.
    private static bool IsChosen(UICharacterHotkey hotkey) =>
        Gamepads.AreUsed ? InputManager.GetButtonUp("Attack")
        : IsAttack(hotkey) || InputManager.GetMouseButtonDown(0) && !Pointers.IsOverWidget;

    private static bool IsAttack(UICharacterHotkey hotkey) => hotkey.IsSkill && InputManager.GetKeyDown(BrevantCharacterController.AttackKey);
}
