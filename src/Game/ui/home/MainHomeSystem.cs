/*
 * Ties a screen state to HomeSystemPanel; panel is null for other screens.
 */
namespace Brevant;

public partial class MainHomeSystem() : HomeScreenState("HomeSystemPanel")
{
    public HomeSystemPanel? panel => Screen as HomeSystemPanel;
}
