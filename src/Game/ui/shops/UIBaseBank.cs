/*
 * Shows a stored amount of gold and turns clicks into requests to move some. Every frame the
 * subclass is asked for the amount, which is written out and decides whether withdrawing is
 * allowed. A click opens a number dialog, whose answer goes to the subclass's confirm method.
 * Nothing here changes the amount itself, so a new one appears as soon as GetAmount returns it.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Gold that lies somewhere else, and how to put more there or take some out. The server moves it.</summary>
public abstract partial class UIBaseBank : UIBase
{
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_GOLD);
    public TextWrapper? uiTextAmount;
    public Button? depositButton;
    public Button? withdrawButton;

    private readonly ShownNumber shown = new();

    public abstract void OnDepositConfirm(int amount);

    public abstract void OnWithdrawConfirm(int amount);

    /// <summary>
    /// Called every frame, so it should only read a value that is already at hand.
    /// </summary>
    public abstract int GetAmount();

    public void OnClickDeposit() => Ask(UITextKeys.UI_BANK_DEPOSIT, UITextKeys.UI_BANK_DEPOSIT_DESCRIPTION, OnDepositConfirm);

    public void OnClickWithdraw() => Ask(UITextKeys.UI_BANK_WITHDRAW, UITextKeys.UI_BANK_WITHDRAW_DESCRIPTION, OnWithdrawConfirm);

    protected override void OnFrame()
    {
        var amount = GetAmount();
        shown.Write(uiTextAmount, formatKeyAmount, amount);
        // Without a character the gold is null, and null > 0 is false, so depositing is refused
        // then too.
        Allow(depositButton, GameInstance.PlayingCharacter?.Gold > 0, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_DEPOSIT);
        Allow(withdrawButton, amount > 0, UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD_TO_WITHDRAW);
    }

    private static void Allow(Button? button, bool hasGold, UITextKeys whyNot)
    {
        // The state is compared first, so the button is touched only when it changes and not in
        // every frame.
        if (button is not null && button.IsInteractable != hasGold)
            button.Allow(hasGold ? UITextKeys.NONE : whyNot);
    }

    private static void Ask(UITextKeys title, UITextKeys description, Action<int> onConfirm)
    {
        var verb = LanguageManager.GetText(title.ToString());
        UISceneGlobal.Singleton?.ShowInputDialog(verb, LanguageManager.GetText(description.ToString()), onConfirm, 0, null, 0);
        UISceneGlobal.Singleton?.uiInputDialog.Verb = verb;
    }
}
