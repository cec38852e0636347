using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Says below the mark that a skill waits for its place, and that its own key aims it at the foe: whoever has just pressed it for the first
/// time would think that nothing happened.
/// </summary>
[HookOrder(LateFrame = 61)] // when the camera stands
public sealed class AimingHint : Component
{
    private const float HalfMark = 3; // metres
    private const float Gap = 8;
    private const float Highest = 200; // below the panels
    private const float Lowest = 200; // above the hints that stand there

    [Authored] private GameObject[] hints = [];
    [Authored] private GameObject atFoe = null!;
    [Authored] private KeyCap atFoeKey = null!;

    protected override void OnFrame()
    {
        var aimed = !EnableForMobile.IsMobilePlatform() && BasePlayerCharacterController.Singleton?.AreaSkillAimController is { IsAiming: true }
            ? UICharacterHotkeys.UsingHotkey
            : null;
        hints.SetActive(aimed is not null);
        // What is used from a panel has no key.
        var hasFoe = aimed is not (null or { key: 0, buttonName: "" }) && aimed.HasFoe;
        if (hasFoe && !atFoe.ActiveSelf)
            atFoeKey.Show(aimed!.buttonName, KeyRow.NameOf(aimed.key));
        atFoe.SetActive(hasFoe);
    }

    protected override void OnLateFrame()
    {
        if (UICharacterHotkeys.UsingHotkey is null || Camera.Main is not { } camera)
            return;
        var nearEdge = UICharacterHotkeys.HotkeyAimPosition.position - (camera.Transform.Forward with { Y = 0 }).Normalized() * HalfMark;
        var (pixel, scale) = (camera.WorldToScreen(nearEdge), Canvas.ScreenScale);
        var half = ((RectTransform)Transform).WorldRect.Width / 2;
        Transform.Position = pixel.Z > 0
            ? new(Math.Clamp(pixel.X, half, Screen.Width - half), Math.Clamp(pixel.Y - Gap * scale, Lowest * scale, Screen.Height - Highest * scale), 0)
            : new(Screen.Width / 2, Lowest * scale, 0);
    }
}
