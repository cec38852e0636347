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

    protected override void OnFrame()
    {
        var isSeen = Gamepads.AreUsed && Gamepads.Use != PadUse.Play && GameInstance.PlayingCharacterEntity.Exists();
        row.SetActive(isSeen);
        ring.GameObject.SetActive(isSeen && Gamepads.Use == PadUse.Menu && !(Focus.IsVisible && Focus.Current.Exists()));
        if (!isSeen)
            return;
        ring.Position = new Vector3(Mouse.Position, 0);
        var deed = Gamepads.Use == PadUse.Menu ? QuickUse.PointedDeed : "";
        second.SetActive(deed.Length > 0);
        if (deed.Length == 0 || secondText.key == deed)
            return;
        secondText.key = deed;
        secondText.SetLocalizedText();
    }
}
