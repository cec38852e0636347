using Engine.Devices;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// It answers a pointer that was moved to its thing. What opened or came to lie under a resting one waits until that moves, and
/// in a fight nothing is told over the ground.
/// </summary>
public sealed partial class Tip
{
    // A hand that rests isn't still.
    private const float Trembling = 12;

    // How it will be told, while that waits.
    private Action? waiting;
    private Vector2 restsAt;

    private static bool HidesFight(Component asking) =>
        PlayerCharacterController.IsFighting && asking.GameObject.GetInParent<PanelAccess>() is null;

    // Whoever came from outside wants to know. A finger has no other way.
    private static bool IsMeant(Component asking) =>
        Touches.AreAlone || !FindFace(asking).WorldRect.Contains(Mouse.Position - Mouse.Move);

    private void Ask(Component asking, Action tell)
    {
        var isTold = owner == asking && GameObject.ActiveSelf;
        owner = asking;
        if (!HidesFight(asking) && (isTold || IsMeant(asking)))
        {
            waiting = null;
            tell();
            return;
        }
        GameObject.SetActive(false);
        Await(tell).Forget();
    }

    private async Task Await(Action tell)
    {
        (waiting, restsAt) = (tell, Mouse.Position);
        while (Vector2.Distance(restsAt, Mouse.Position) <= Trembling * Canvas.ScreenScale)
        {
            await Wait.Frame;
            if (waiting != tell || !this.Exists() || !owner.Exists())
                return;
            if (HidesFight(owner))
                restsAt = Mouse.Position;
        }
        waiting = null;
        tell();
    }
}
