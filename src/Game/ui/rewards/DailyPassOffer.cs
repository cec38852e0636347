using Brevant;

namespace Torvane;

/// <summary>Who can't have a pass, or has only just begun, is shown nothing of what it would give.</summary>
internal static class DailyPassOffer
{
    public static int Price => GameInstance.Singleton.dailyRewardCalendar?.passCash ?? 0;

    public static bool IsOpen => Price > 0 && FirstDay.IsOver && CashShopPopup.IsCashOfUse;
}
