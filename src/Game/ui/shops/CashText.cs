using Brevant;

namespace Torvane;

internal static class CashText
{
    /// <summary>How many crystals somebody has, unless he can never have any.</summary>
    public static void ShowCash(this TextWrapper? text, in UILocaleKeySetting format, int cash)
    {
        text?.GameObject.SetActive(CashShopPopup.IsCashOfUse);
        text?.Write(format, TextFormat.Number(cash, "N0"));
    }
}
