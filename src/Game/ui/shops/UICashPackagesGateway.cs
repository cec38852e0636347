using Engine.Web;

namespace Torvane;

/// <summary>Leads to the packages: on phones in the game, elsewhere on a page of the web.</summary>
public partial class UICashPackagesGateway : Component
{
    public bool alwaysShowPackagesUI;
    public string nonMobileUrl = "http://localhost";
    public UICashPackages? uiCashPackages;

    public void OnClickShowCashPackages()
    {
        if (!EnableForMobile.IsMobilePlatform() && !alwaysShowPackagesUI)
            Browser.Open(nonMobileUrl);
        else
            uiCashPackages?.Show();
    }
}
