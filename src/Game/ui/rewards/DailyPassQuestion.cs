using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Asks before crystals go for the month's pass. Who holds it isn't offered another.</summary>
public sealed class DailyPassQuestion : Component
{
    [Authored] private UIDailyReward panel = null!;
    [Authored] private Button button = null!;
    [Authored] private TextWrapper text = null!;

    private int? shownFor;

    private static int Price => GameInstance.Singleton.dailyRewardCalendar?.passCash ?? 0;

    protected override void OnCreated() => button.onClick.Add(Ask);

    protected override void OnFrame()
    {
        var player = GameInstance.PlayingCharacter;
        button.GameObject.SetActive(Price > 0 && CashShopPopup.IsCashOfUse && player is not null && !DailyRewardPass.IsHeld(player, Time.UtcNow));
        if (player?.UserCash == shownFor)
            return;
        shownFor = player?.UserCash;
        text.text = $"{LocalizeManager.Instance.GetText("TEXT_REWARD_PASS")} · {PriceText.Tell(Price, shownFor ?? 0)} ◆";
    }

    private void Ask()
    {
        var texts = LocalizeManager.Instance;
        UIManager.Instance?.ConfirmPopup(
            texts.GetText("TEXT_REWARD_PASS"), TextFormat.Format(texts.GetText("TEXT_REWARD_PASS_QUESTION"), Price), panel.OnClickBuyPass, null);
    }
}
