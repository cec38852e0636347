using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a gamepad's buttons do while widgets or letters are chosen with it: in one place, whatever is open.</summary>
public sealed class PadHints : Component
{
    [Authored] private RectTransform row = null!;

    /// <summary>For the button that is the mouse's right one.</summary>
    [Authored] private GameObject second = null!;

    [Authored] private LocalizedTextUI secondText = null!;

    /// <summary>Around the pointer, which is small for whoever sits far from the screen.</summary>
    [Authored] private RectTransform ring = null!;

    /// <summary>Around a small button, instead of the ring, which would hide it.</summary>
    [Authored] private RectTransform frame = null!;

    private const float Small = 64;
    private const float BesideChat = 24;
    private const float BelowPanels = 8;
    private const float Inside = 24; // its half, and a little

    private bool wereUsed;

    protected override void OnFrame()
    {
        // Whoever has put down the mouse doesn't look for it.
        if (Gamepads.AreUsed && !wereUsed)
            PanelAccess.GiveFocus();
        wereUsed = Gamepads.AreUsed;
        var isSeen = Gamepads.AreUsed && Gamepads.Use != PadUse.Play && GameInstance.PlayingCharacterEntity.Exists();
        row.GameObject.SetActive(isSeen);
        var isPointing = isSeen && Gamepads.Use == PadUse.Menu && !(Focus.IsVisible && Focus.Current.Exists());
        var isFramed = isPointing && Frame(Selectable.Pointed);
        frame.GameObject.SetActive(isFramed);
        ring.GameObject.SetActive(isPointing && !isFramed);
        if (!isSeen)
            return;
        KeepOffPanels();
        var edge = new Vector2(Inside * Canvas.ScreenScale);
        ring.Position = new Vector3(Vector2.Clamp(Mouse.Position, edge, new Vector2(Screen.Width, Screen.Height) - edge), 0);
        var deed = Gamepads.Use == PadUse.Menu ? QuickUse.PointedDeed : "";
        second.SetActive(deed.Length > 0);
        if (deed.Length == 0 || secondText.key == deed)
            return;
        secondText.key = deed;
        secondText.SetLocalizedText();
    }

    // On one line with the chat's button, unless a high panel ends there.
    private void KeepOffPanels()
    {
        var (at, place) = (row.AnchoredPosition, row.WorldRect);
        var isTaken = PanelAccess.IsAnyOver(place with { Y = place.Y + (BesideChat - at.Y) * Canvas.ScreenScale });
        row.AnchoredPosition = at with { Y = isTaken ? BelowPanels : BesideChat };
    }

    private bool Frame(Selectable? button)
    {
        if (!button.Exists())
            return false;
        var (place, unit) = (((RectTransform)button.Transform).WorldRect, Canvas.ScreenScale);
        if (Math.Max(place.Width, place.Height) > Small * unit)
            return false;
        frame.Position = new Vector3(place.Centre, 0);
        frame.Size = new Vector2(place.Width, place.Height) / unit;
        return true;
    }
}
