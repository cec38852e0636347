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
    public static void Write(TextWrapper? text, in UILocaleKeySetting format, long price, long owned)
    {
        text?.Write(format, Tell(price, owned));
        ShowOnButton(text, price, owned);
    }

    public static void Write(TextWrapper? text, long price, long owned)
    {
        text?.text = Tell(price, owned);
        ShowOnButton(text, price, owned);
    }

    /// <summary>On a button of a panel that also knows what the player has.</summary>
    public static void WriteBoth(TextWrapper? has, TextWrapper? needed, long price, long owned)
    {
        has?.text = TextFormat.Number(owned, "N0");
        Write(needed, price, owned);
    }

    private static void ShowOnButton(TextWrapper? text, long price, long owned)
    {
        if (text?.GameObject.GetInParent<Button>(includeInactive: true) is not { } button)
            return;
        if (price <= owned)
            button.Refuse(UITextKeys.NONE);
        else if (text.text.Contains('●', StringComparison.Ordinal))
            button.Refuse(UITextKeys.UI_ERROR_NOT_ENOUGH_GOLD);
        else if (!CashShopPopup.IsCashOfUse)
            button.GameObject.SetActive(false); // nobody alone or on a LAN can ever pay it
        else
            button.Lack(LocalizeManager.Instance.GetText("TEXT_TOO_FEW_CRYSTALS"));
    }
}
