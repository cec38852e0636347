/*
 * Decides in each frame which of two action buttons the player sees. UpdateCraftWater shows the
 * one for water while CanCraftWater holds, and its key leads to a request whose answer goes on to
 * ClientInventoryActions. UpdateActivate looks for someone to talk to or call back, shows the
 * other button and labels it. The result is kept in named, which spares rewriting an unchanged
 * label and tells Addressed whom the key would reach.
 */
using Engine.Net;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the character can do right here: use something, or fill a bottle. And what it does by itself.</summary>
public partial class ControllerConsolePanel : BasePanel
{
    public UIAutoCombatManager? uiAutoCombatManager;
    public MobileInputButton? craftWaterButton;
    public MobileInputButton? activateButton;

    /// <summary>Who would answer.</summary>
    [Authored] private Label? activateName;

    [Authored] private CallGauge? callGauge;

    /// <summary>
    /// Everything the label depends on, as last shown. The language is part of it so that switching
    /// it rewrites the text even if nobody has moved.
    /// </summary>
    private (BaseGameEntity? Other, bool IsCalled, int Seconds, string? Language) named;

    public static ControllerConsolePanel? Instance { get => field.Exists() ? field : null; private set; }

    public UIAutoCombatManager? UIAutoCombatManager => uiAutoCombatManager;

    public MobileInputButton? CraftWaterButton => craftWaterButton;

    public MobileInputButton? ActivateButton => activateButton;

    /// <summary>Whom the key for talking reaches, as long as it says so.</summary>
    internal BaseGameEntity? Addressed => activateButton is { GameObject.ActiveSelf: true } && named.Other.Exists() ? named.Other : null;

    public void ShowCraftWaterButton(bool active) => craftWaterButton?.GameObject.SetActive(active);

    public void OnRequestCraftWater()
    {
        // Asked again, because the source or the empty bottle may be gone since the button was
        // last shown.
        if (CanCraftWater())
            GameInstance.ClientInventoryHandlers?.RequestCraftLiquidFromWaterSource(OnRequestCraftLiquidFromWaterSourceCompleted);
        else
            ShowCraftWaterButton(false);
    }

    /// <summary>A refusal tells the player itself, and the bottle is told of like everything that comes into the bag.</summary>
    public void OnRequestCraftLiquidFromWaterSourceCompleted(ResponseContext context, ResponseCode code, ResponseCommonMessage response)
    {
        // Only a success loses its message before it is passed on; a refusal keeps it.
        if (response.message == UITextKeys.UI_LABEL_SUCCESS)
            response.message = UITextKeys.NONE;
        else
            Log.Info($"{response.message}");
        ClientInventoryActions.ResponseCraftLiquidFromWaterSource(context, code, response);
    }

    protected override void OnCreated()
    {
        Instance = this;
        ShowCraftWaterButton(false);
    }

    protected override void OnFrame()
    {
        UpdateCraftWater();
        UpdateActivate();
    }

    private void UpdateCraftWater()
    {
        // The key counts only if the last frame left the button visible, so this comes before the
        // button is refreshed.
        if (craftWaterButton is { GameObject.ActiveSelf: true } && !GameplayScreen.AreKeysTaken && InputManager.GetButtonUp("CraftWater"))
            OnRequestCraftWater();
        ShowCraftWaterButton(CanCraftWater());
    }

    private void UpdateActivate()
    {
        if (BasePlayerCharacterController.Singleton is not PlayerCharacterController controller || !controller.Exists())
            return;
        controller.ShouldShowPlayerActovateButton();
        // Whoever talks has found out how.
        var called = controller.FindCalled();
        // The first match wins: someone already being called, then someone fallen, then whoever is
        // addressed. While an NPC dialog exists there is nobody, which hides the button.
        var other = NpcDialogPopup.Instance is null ? called ?? controller.FindFallen() ?? (BaseGameEntity?)controller.FindAddressed() : null;
        // An open panel hides the button but leaves the target in named, so Addressed has to check
        // the button as well.
        activateButton?.GameObject.SetActive(other is not null && PanelAccess.IsNoneOpen);
        // For a running call, the time it has left; for another player, the time until a call is
        // possible; for an NPC, 0.
        var seconds = called is not null ? CallGauge.FindTimeLeft(GameInstance.PlayingCharacterEntity!)
            : other is BasePlayerCharacterEntity ? controller.FindTimeUntilCall()
            : 0;
        var now = (other, called is not null, seconds, LanguageManager.CurrentLanguageKey);
        if (named == now)
            return;
        named = now;
        callGauge?.Show(called is null ? null : GameInstance.PlayingCharacterEntity);
        if (other is not null)
            activateName?.Text = Describe(other, called is not null, seconds);
    }

    private static string Describe(BaseGameEntity other, bool isCalled, int seconds)
    {
        var words = LocalizeManager.Instance;
        if (isCalled)
            return TextFormat.Format(words.GetText("TEXT_CALLING_BACK"), other.Title, seconds);
        // With 5 seconds to wait, " (5s)" follows the text; with 0, nothing does. A running call
        // has its seconds in the format itself.
        var text = TextFormat.Format(words.GetText(other is NpcEntity ? "TEXT_TALK_TO" : "TEXT_CALL_BACK"), other.Title);
        return seconds > 0 ? $"{text} ({seconds}s)" : text;
    }

    private static bool CanCraftWater() =>
        GameInstance.PlayingCharacterEntity is { WaterSource: not null } player && player.Exists() && !player.IsDead() && player.HasEmptyWaterContainer();
}
