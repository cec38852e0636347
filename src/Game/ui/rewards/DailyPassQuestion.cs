/*
 * Shows or hides the pass button each frame and, on a click, opens a confirm popup that is given
 * the reward panel's OnClickBuyPass, which sends the actual request.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Asks before crystals go for the month's pass. Who holds it isn't offered another.</summary>
public sealed class DailyPassQuestion : Component
{
    [Authored] private UIDailyReward panel = null!;
    [Authored] private Button button = null!;
    [Authored] private TextWrapper text = null!;

    private (int? Cash, string Words) shown;

    protected override void OnCreated() => button.onClick.Add(Ask);

    protected override void OnFrame()
    {
        var player = GameInstance.PlayingCharacter;
        button.GameObject.SetActive(DailyPassOffer.IsOpen && player is not null && !DailyRewardPass.IsHeld(player, Time.UtcNow));
        // Cash and caption together decide whether the label is written again, so spending or a
        // change of language shows on the next frame. Without a player the cash is null and is
        // told as 0.
        var now = (player?.UserCash, LocalizeManager.Instance.GetText("TEXT_REWARD_PASS"));
        if (now == shown)
            return;
        shown = now;
        text.text = $"{shown.Words} · {PriceText.Tell(DailyPassOffer.Price, shown.Cash ?? 0)} ◆";
    }

    private void Ask()
    {
        var texts = LocalizeManager.Instance;
        UIManager.Instance?.ConfirmPopup(
            texts.GetText("TEXT_REWARD_PASS"), TextFormat.Format(texts.GetText("TEXT_REWARD_PASS_QUESTION"), DailyPassOffer.Price), panel.OnClickBuyPass, null);
    }
}
