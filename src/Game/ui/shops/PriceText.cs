using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>A price, red for whoever can't pay it.</summary>
public static class PriceText
{
    public static string Tell(long price, long owned)
    {
        var text = TextFormat.Number(price, "N0");
        return price > owned ? $"<color=red>{text}</color>" : text;
    }

    /// <summary>On a button, which doesn't stand out then.</summary>
    public static void Write(TextWrapper? text, in UILocaleKeySetting format, CashShopItemCurrencyType currency, long price, long owned)
    {
        text?.Write(format, Tell(price, owned));
        ShowOnButton(text, currency, price, owned);
    }

    public static void WriteCash(TextWrapper? text, long price, long owned)
    {
        text?.text = Tell(price, owned);
        ShowOnButton(text, CashShopItemCurrencyType.CASH, price, owned);
    }

    /// <summary>On a button of a panel that also knows what the player has.</summary>
    public static void WriteBothCash(TextWrapper? has, TextWrapper? needed, long price, long owned)
    {
        has?.text = TextFormat.Number(owned, "N0");
        WriteCash(needed, price, owned);
    }

    private static void ShowOnButton(TextWrapper? text, CashShopItemCurrencyType currency, long price, long owned)
    {
        if (text?.GameObject.GetInParent<Button>(includeInactive: true) is not { } button)
            return;
        if (price <= owned)
            button.Refuse(UITextKeys.NONE);
        else if (currency == CashShopItemCurrencyType.GOLD)
            button.Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD);
        else if (!CashShopPopup.IsCashOfUse)
            button.GameObject.SetActive(false); // nobody alone or on a LAN can ever pay it
        else
            button.Rest(LocalizeManager.Instance.GetText("TEXT_TOO_FEW_CRYSTALS"), Reason.Lack);
    }
}
