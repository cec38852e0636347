/*
 * Deletes the account after a danger dialog has been confirmed. The click only opens that dialog,
 * and Delete runs as its confirm action. Success stops the network host first and then the central
 * client, while failure leaves both running and shows a message.
 */
using Torvane;
using Torvane.MMO;
using VYD;

namespace Brevant;

/// <summary>For those who leave for good.</summary>
public partial class DeleteAccountRequest : Component
{
    public void OnClickDeleteAccountRequest() => UISceneGlobal.Singleton?.ShowDangerDialog(
        LocalizeManager.Instance.GetText("TEXT_TITLE_DELETE_ACCOUNT"), LocalizeManager.Instance.GetText("TEXT_DETAIL_DELETE_ACCOUNT"),
        LocalizeManager.Instance.GetText("TEXT_DELETE"),
        Delete);

    public void OnDeleteSucceed()
    {
        Log.Info("OnDeleteSucceed");
        BaseGameNetworkManager.Singleton?.StopHost();
        MMOClientInstance.Singleton?.StopCentralClient();
    }

    public void OnDeleteFailed(string error)
    {
        Log.Info("OnDeleteFailed");
        UISceneGlobal.Singleton?.ShowMessageDialog("Delete Account Failed", "error", showButtonOkay: false, showButtonYes: true, showButtonNo: true);
    }

    /// <summary>
    /// The token is read when the player confirms, not when the dialog opens.
    /// </summary>
    private void Delete() =>
        ServerApi.RequestDeleteAccount(new RequestDeleteAccoutnData { accessToken = GameInstance.UserToken }, OnDeleteSucceed, OnDeleteFailed);
}
