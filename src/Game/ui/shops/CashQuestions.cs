using Brevant;

namespace Torvane;

/// <summary>What is asked before premium currency goes, or when there is too little of it.</summary>
internal static class CashQuestions
{
    public static void AskToTopUp() => AskToTopUp("Your cash is not enough!", null, null);

    /// <summary>Yes opens the shop where it can be had. Where nobody sells any, the question would lead nowhere.</summary>
    public static void AskToTopUp(string title, Action? onYes, Action? onNo)
    {
        if (CashShopPopup.CanTopUp)
            UIManager.Instance?.ConfirmPopup(title, "Do you want to topup?", OpenShop, () => onNo?.Invoke());
        else
            UIManager.Instance?.AlertPopup(LocalizeManager.Instance.GetText("TEXT_NOT_ENOUGH_CRYSTALS"), "", () => onNo?.Invoke());

        void OpenShop()
        {
            onYes?.Invoke();
            AppController.OpenTopupProcess().Forget();
        }
    }

    public static void ConfirmPurchase(Action onYes) => UISceneGlobal.Singleton?.ShowOfferDialog(
        LanguageManager.Translate("Confirm Purchase"),
        LanguageManager.Translate("Are you sure about this purchase?"),
        onYes,
        "TEXT_BUY");

    /// <summary>What has been received, in the panel's own place for it or in a dialog.</summary>
    public static void Tell(UIRewarding? rewarding, UIRewardingData rewards, UITextKeys message)
    {
        if (rewarding.Exists())
        {
            rewarding.ShowData(rewards);
        }
        else
            UISceneGlobal.Singleton?.ShowSuccessDialog(message);
    }
}
