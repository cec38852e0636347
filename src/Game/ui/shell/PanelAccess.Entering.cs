using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

// Where nobody could read what he writes, Enter is for what is open and not for the chat.
public sealed partial class PanelAccess
{
    // Whoever presses it as something opens can't mean that.
    private const double TimeToSee = 0.5;

    private double openedAt;

    private static void TakeEnter()
    {
        if (!LanRpgNetworkManager.IsForOne || Focus.IsTyping || !Keyboard.WentDown(Key.Enter) && !Keyboard.WentDown(Key.NumpadEnter))
            return;
        if (open.Exists(static panel => panel.Exists() && panel.GameObject.GetInChildren<UIChatHandler>() is not null))
            return;
        Keyboard.Take(Key.Enter);
        Keyboard.Take(Key.NumpadEnter);
        if (open.FindLast(static panel => panel.Exists() && !panel.standsBy && panel.FindMain() is not null) is { } asked && Time.UnscaledNow - asked.openedAt >= TimeToSee)
            FocusSystem.FindPressed(asked.FindMain()!).Press();
    }

    private Button? FindMain()
    {
        var mainLook = Assets.Load<Sprite>("Shapes/MainButton");
        foreach (var button in GameObject.GetAllInChildren<Button>())
        {
            if (button is { CanBeUsed: true, GameObject.ActiveInHierarchy: true } && button.Get<Image>()?.Sprite == mainLook)
                return button;
        }
        return null;
    }
}
