/*
 * Brings the player to the cash shop's top-up page, and gives the event clock's time. The loading
 * cover goes up first and comes down in a finally, so a failure on the way can't leave it
 * standing.
 */
using Brevant;

namespace Torvane;

public static partial class AppController
{
    private const int MillisecondsToAppear = 1000;

    /// <summary>By the clock of the game's events.</summary>
    public static DateTime TimeNow => Time.EventNow;

    /// <summary>Leads to where premium currency can be had.</summary>
    public static async Task OpenTopupProcess()
    {
        if (UIManager.Instance is not { } ui)
            return;
        await ui.ShowLoading();
        try
        {
            var shop = CashShopPopup.Instance;
            if (shop is not { GameObject.ActiveInHierarchy: true })
            {
                if (shop is not null)
                    shop.Show(true);
                else
                    shop = await ui.CreateDialog<CashShopPopup>();
                // A shop already active skips this second, which runs on unscaled time.
                await Wait.UnscaledMilliseconds(MillisecondsToAppear);
            }
            // The shop may have been destroyed during the wait.
            if (shop.Exists())
                shop.OpenTopupPage();
        }
        finally
        {
            ui.HideLoading();
        }
    }
}
