/*
 * Shows or hides the pick-up and activate hints, asking the player's controller five times a
 * second instead of each frame. Both stay hidden without a controller or a living character.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Says which key does something here.</summary>
public sealed class Hints : Component
{
    private const float Seconds = 0.2f;

    [Authored] private GameObject pickUp = null!;
    [Authored] private Label pickUpKey = null!;
    [Authored] private GameObject activate = null!;
    [Authored] private Label activateKey = null!;

    private double next;

    protected override void OnFrame()
    {
        if (Time.UnscaledNow < next)
            return;
        next = Time.UnscaledNow + Seconds;
        var controller = BasePlayerCharacterController.Singleton;
        var isFree = controller.Exists() && GameInstance.PlayingCharacterEntity is { } player && player.Exists() && !player.IsDead();
        Show(pickUp, pickUpKey, "PickUpItem", isFree && controller!.ShouldShowPickUpButtons());
        Show(activate, activateKey, "Activate", isFree && controller!.ShouldShowActivateButtons());
    }

    private static void Show(GameObject hint, Label key, string button, bool isShown)
    {
        // The key's name is looked up only when a hint appears, so a key that is reassigned while
        // the hint shows is seen the next time.
        if (hint.ActiveSelf == isShown)
            return;
        hint.SetActive(isShown);
        if (isShown && InputSettingManager.Singleton is { } input)
            key.Text = $"{KeyConvertUtils.KeyCodeToKey(input.GetKeySetting(button, 0))}";
    }
}
