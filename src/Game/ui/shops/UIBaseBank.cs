namespace Torvane;

/// <summary>Gold that lies somewhere else, and how to put more there or take some out. The server moves it.</summary>
public abstract partial class UIBaseBank : UIBase
{
    public UILocaleKeySetting formatKeyAmount = new(UIFormatKeys.UI_FORMAT_GOLD);
    public TextWrapper? uiTextAmount;

    private readonly ShownNumber shown = new();

    public abstract void OnDepositConfirm(int amount);

    public abstract void OnWithdrawConfirm(int amount);

    public abstract int GetAmount();

    public void OnClickDeposit() => Ask(UITextKeys.UI_BANK_DEPOSIT, UITextKeys.UI_BANK_DEPOSIT_DESCRIPTION, OnDepositConfirm);

    public void OnClickWithdraw() => Ask(UITextKeys.UI_BANK_WITHDRAW, UITextKeys.UI_BANK_WITHDRAW_DESCRIPTION, OnWithdrawConfirm);

    protected override void OnFrame() => shown.Write(uiTextAmount, formatKeyAmount, GetAmount());

    private static void Ask(UITextKeys title, UITextKeys description, Action<int> onConfirm) => UISceneGlobal.Singleton?.ShowInputDialog(
        LanguageManager.GetText(title.ToString()), LanguageManager.GetText(description.ToString()), onConfirm, 0, null, 0);
}
