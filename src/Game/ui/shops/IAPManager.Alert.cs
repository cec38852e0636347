/*
 * Gives the manager one way to show a title and a reason, which does nothing while there is no
 * UIManager.
 */
namespace Brevant;

public partial class IAPManager
{
    private static void Alert(string title, string reason) => UIManager.Instance?.AlertPopup(title, reason, null);
}
