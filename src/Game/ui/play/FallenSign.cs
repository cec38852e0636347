using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says where the friend lies whom a key would call back to life, as long as his own name can't be seen.</summary>
[HookOrder(LateFrame = 62)] // when it's known which names are seen
public sealed class FallenSign : Component
{
    [Authored] private RectTransform sign = null!;
    [Authored] private Label text = null!;

    private BasePlayerCharacterEntity? shown;

    protected override void OnLateFrame()
    {
        var fallen = ControllerConsolePanel.Instance?.Addressed as BasePlayerCharacterEntity;
        if (fallen is null || Camera.Main is not { } camera || !PanelAccess.IsNoneOpen || NameInWorld.IsNamed(fallen))
        {
            sign.GameObject.SetActive(false);
            return;
        }
        if (shown != fallen)
            (shown, text.Text) = (fallen, fallen.CharacterName);
        sign.GameObject.SetActive(true);
        var at = camera.WorldToScreen(fallen.EntityTransform.Position);
        // What lies behind is seen mirrored, and one turns round for it below the picture.
        var wanted = at.Z > 0 ? new Vector2(at.X, at.Y) : new(Screen.Width - at.X, 0);
        var half = sign.WorldRect.Size / 2;
        var now = new Vector2(sign.Position.X, sign.Position.Y);
        if (FreeRoom.FindNearest(wanted, now, new(-half.X, -half.Y, half.X * 2, half.Y * 2)) is { } free)
            sign.Position = new(free, sign.Position.Z);
    }
}
