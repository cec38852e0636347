/*
 * Shows the exp, gold, cash and items of a UIRewardingData and can close itself after a while.
 * UpdateData restarts the time, ties the panel to the one around it, and fills in the amounts and
 * items. OnFrame then adds to shownFor until it passes seconds, and hides the panel.
 */
using Brevant;
using Engine.Devices;
using Engine.Widgets;

namespace Torvane;

/// <summary>What somebody has just received.</summary>
public partial class UIRewarding : UISelectionEntry<UIRewardingData>
{
    public UILocaleKeySetting formatKeyRewardExp = new(UIFormatKeys.UI_FORMAT_REWARD_EXP);
    public UILocaleKeySetting formatKeyRewardGold = new(UIFormatKeys.UI_FORMAT_REWARD_GOLD);
    public UILocaleKeySetting formatKeyRewardCash = new(UIFormatKeys.UI_FORMAT_REWARD_CASH);
    public GameObject? textRewardExpRoot;
    public TextWrapper? textRewardExp;
    public GameObject? textRewardGoldRoot;
    public TextWrapper? textRewardGold;
    public GameObject? textRewardCashRoot;
    public TextWrapper? textRewardCash;
    public UICharacterItems? uiRewardItems;

    /// <summary>Then it has been read. 0: it stays until somebody closes it.</summary>
    [Authored] private float seconds;

    private float shownFor;

    protected override void OnFrame()
    {
        base.OnFrame();
        // Whoever points at a thing there is still reading.
        if (seconds <= 0 || ((RectTransform)Transform).Contains(Mouse.Position))
            return;
        // Time with the pointer over the panel isn't counted, and what was counted before is kept:
        // with seconds at 3, a panel seen for 2 has 1 left once the pointer moves away.
        shownFor += Time.UnscaledDelta;
        if (shownFor > seconds)
            Hide();
    }

    protected override void UpdateData()
    {
        // New rewards get their full time, even if the panel was still open with earlier ones.
        shownFor = 0;
        // Nobody has asked for it, so whoever closes what he is in closes both.
        if (Transform.Parent?.GameObject.GetInParent<PanelAccess>() is { } panel)
            Get<PanelAccess>()?.GoWith(panel);
        ShowAmount(textRewardExpRoot, textRewardExp, formatKeyRewardExp, Data.rewardExp);
        ShowAmount(textRewardGoldRoot, textRewardGold, formatKeyRewardGold, Data.rewardGold);
        ShowAmount(textRewardCashRoot, textRewardCash, formatKeyRewardCash, Data.rewardCash);
        if (!uiRewardItems.Exists())
            return;
        // A null list and an empty one are the same here: both hide the item list.
        var hasItems = Data.rewardItems is { Count: > 0 };
        uiRewardItems.SetVisible(hasItems);
        if (hasItems)
            uiRewardItems.UpdateData(GameInstance.PlayingCharacter, Data.rewardItems!);
    }

    /// <summary>
    /// An amount of 0 hides the root and the text, so a reward made up of items alone shows no
    /// zeros.
    /// </summary>
    private static void ShowAmount(GameObject? root, TextWrapper? text, in UILocaleKeySetting format, int amount)
    {
        root?.SetActive(amount != 0);
        text?.Write(format, TextFormat.Number(amount, "N0"));
        text?.SetGameObjectActive(amount != 0);
    }
}
