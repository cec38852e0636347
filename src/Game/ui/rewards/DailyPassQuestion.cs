using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Asks before crystals go for the month's pass. Who holds it isn't offered another, nor is who has only just begun.</summary>
public sealed class DailyPassQuestion : Component
{
    [Authored] private UIDailyReward panel = null!;
    [Authored] private Button button = null!;
    [Authored] private TextWrapper text = null!;

    private (int? Cash, string Words) shown;

    private static int Price => GameInstance.Singleton.dailyRewardCalendar?.passCash ?? 0;

    protected override void OnCreated() => button.onClick.Add(Ask);

    protected override void OnFrame()
    {
        var player = GameInstance.PlayingCharacter;
        button.GameObject.SetActive(Price > 0 && FirstDay.IsOver && CashShopPopup.IsCashOfUse && player is not null && !DailyRewardPass.IsHeld(player, Time.UtcNow));
        var now = (player?.UserCash, LocalizeManager.Instance.GetText("TEXT_REWARD_PASS"));
        if (now == shown)
            return;
        shown = now;
        text.text = $"{shown.Words} · {PriceText.Tell(Price, shown.Cash ?? 0)} ◆";
    }

    private void Ask()
    {
        var texts = LocalizeManager.Instance;
        UIManager.Instance?.ConfirmPopup(
            texts.GetText("TEXT_REWARD_PASS"), TextFormat.Format(texts.GetText("TEXT_REWARD_PASS_QUESTION"), Price), panel.OnClickBuyPass, null);
    }
}
