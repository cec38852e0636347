using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a gamepad's buttons do while widgets or letters are chosen with it: in one place, whatever is open.</summary>
public sealed class PadHints : Component
{
    [Authored] private GameObject row = null!;

    /// <summary>For the button that is the mouse's right one.</summary>
    [Authored] private GameObject second = null!;

    [Authored] private LocalizedTextUI secondText = null!;

    /// <summary>Around the pointer, which is small for whoever sits far from the screen.</summary>
    [Authored] private RectTransform ring = null!;

    private const float Inside = 24; // its half, and a little

    private bool wereUsed;

    protected override void OnFrame()
    {
        // Whoever has put down the mouse doesn't look for it.
        if (Gamepads.AreUsed && !wereUsed)
            PanelAccess.GiveFocus();
        wereUsed = Gamepads.AreUsed;
        var isSeen = Gamepads.AreUsed && Gamepads.Use != PadUse.Play && GameInstance.PlayingCharacterEntity.Exists();
        row.SetActive(isSeen);
        ring.GameObject.SetActive(isSeen && Gamepads.Use == PadUse.Menu && !(Focus.IsVisible && Focus.Current.Exists()));
        if (!isSeen)
            return;
        var edge = new Vector2(Inside * Canvas.ScreenScale);
        ring.Position = new Vector3(Vector2.Clamp(Mouse.Position, edge, new Vector2(Screen.Width, Screen.Height) - edge), 0);
        var deed = Gamepads.Use == PadUse.Menu ? QuickUse.PointedDeed : "";
        second.SetActive(deed.Length > 0);
        if (deed.Length == 0 || secondText.key == deed)
            return;
        secondText.key = deed;
        secondText.SetLocalizedText();
    }
}
