using Engine.Web;
using Engine.Widgets;

namespace Toolkit;

/// <summary>The pages of a screen where something is bought. The text with the player's cash is all it knows of it.</summary>
public class ButtonManager : Component
{
    public Label cashText = null!;

    /// <summary>Shown when the cash isn't enough.</summary>
    public GameObject addCashPage = null!;

    public GameObject comfirmPage = null!;
    public GameObject GachaAnimat = null!;

    /// <summary>The page where cash is bought.</summary>
    public string topUpAddress = "";

    protected int myCash;

    public void ShowPage(GameObject Page) => Page.SetActive(true);

    public void OpenUrl() => Browser.Open(topUpAddress);

    public void CheckCashUlvarn(int cash) => CAL(cash, comfirmPage, AutoPay: false);

    public void CalculateCash(int cash) => CAL(cash, GachaAnimat, AutoPay: true);

    public void PayCash(int amount)
    {
        myCash = int.Parse(cashText.Text);
        Log.Info($" PayCashmyCash = {myCash}");
        var result = myCash - amount;
        Log.Info($" PayCash cashResult = {result}");
        cashText.Text = result.ToString();
    }

    protected override void OnFrame() { }

    private void CAL(int cash, GameObject page, bool AutoPay)
    {
        myCash = int.Parse(cashText.Text);
        Log.Info($" myCash = {myCash}");
        var result = myCash - cash;
        Log.Info($" result = {result}");
        addCashPage.SetActive(result < 0);
        Log.Info(result < 0 ? " case <0 " : " case >=0 ");
        if (result < 0)
            return;
        page.SetActive(true);
        if (AutoPay)
            PayCash(cash);
    }
}
