using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Asks before crystals go for the month's pass. Who holds it isn't offered another.</summary>
public sealed class DailyPassQuestion : Component
{
    [Authored] private UIDailyReward panel = null!;
    [Authored] private Button button = null!;

    private static int Price => GameInstance.Singleton.dailyRewardCalendar?.passCash ?? 0;

    protected override void OnCreated() => button.onClick.Add(Ask);

    protected override void OnFrame() => button.GameObject.SetActive(
        Price > 0 && CashShopPopup.IsCashOfUse && GameInstance.PlayingCharacter is { } player && !DailyRewardPass.IsHeld(player, Time.UtcNow));

    private void Ask()
    {
        var texts = LocalizeManager.Instance;
        UIManager.Instance?.ConfirmPopup(
            texts.GetText("TEXT_REWARD_PASS"), TextFormat.Format(texts.GetText("TEXT_REWARD_PASS_QUESTION"), Price), panel.OnClickBuyPass, null);
    }
}
