using Brevant;
using Engine.Web;
using Torvane;

namespace UtilsComponents;

/// <summary>Leads to a page of the web.</summary>
public partial class OpenURL : Component
{
    public string url = "";
    public string title = "";
    public string description = "";

    public void Open() => ServerApi.OpenWeb().Forget();

    public void Open(string address) => Open();

    /// <summary>
    /// The way of a signed-in player. The service makes an address that serves once: the player's own token would stay in the
    /// browser's history.
    /// </summary>
    public void OnClickOpenWebByUser()
    {
        if (string.IsNullOrEmpty(GameInstance.UserToken))
            Browser.Open(url);
        else
            Open();
    }

    public void OnClickOpenWebByUserDialog() =>
        UISceneGlobal.Singleton?.ShowMessageDialog(title, description, false, true, true, onClickYes: OnClickOpenWebByUser);
}
