/*
 * Fills the field with the account's address on start and offers the button only while that
 * address is unconfirmed. A click hides the button and marks the field busy until the server
 * answers. Success and failure both go through End, which frees the field and shows a message; the
 * button stays hidden.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Shows the account's address, and has a letter sent there until it is confirmed.</summary>
public partial class ConfirmEmail : BaseDialog
{
    private const string Unknown = " ";

    public InputField emailInput = null!;
    public Button confirmBtn = null!;

    protected override void OnStarted()
    {
        base.OnStarted();
        Begin().Forget();
    }

    public void OnClickRequest()
    {
        confirmBtn.GameObject.SetActive(false);
        emailInput.IsBusy = true;
        ServerApi.RequestConfirmEmail(emailInput.Text, OnRequestSucceed, OnRequestFailed).Forget();
    }

    public void OnRequestSucceed() => End(
        "TEXT_SUCCESS", TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_CONFIRM_EMAIL_SUCCESS_DIALOG_MSG"), "\n", emailInput.Text, "\n"));

    public void OnRequestFailed(string error) => End("TEXT_ERROR", LocalizeManager.Instance.GetText("TEXT_CONFIRM_EMAIL_FAIL_DIALOG_MSG"));

    private async Task Begin()
    {
        // Data that already says confirmed, with a real address, is used as it is; otherwise the
        // server is asked, as the player may have confirmed since.
        if (!ServerApi.UserData.isEmailVerified || ServerApi.UserData.email == Unknown)
            await ServerApi.GetUserData();
        // The dialog can be closed while the answer is on its way.
        if (!this.Exists())
            return;
        emailInput.Text = ServerApi.UserData.email ?? "";
        emailInput.AllowIf(!ServerApi.UserData.isEmailVerified, "TEXT_EMAIL_IS_CONFIRMED", Reason.Hint);
        confirmBtn.GameObject.SetActive(!ServerApi.UserData.isEmailVerified);
        confirmBtn.onClick.Add(OnClickRequest);
    }

    private void End(string title, string text)
    {
        // The answer may come after the dialog has gone; the message is still shown, as it belongs
        // to UISceneGlobal.
        if (emailInput.Exists())
        {
            emailInput.IsBusy = false;
            emailInput.Allow(text, Reason.Hint);
        }
        UISceneGlobal.Singleton?.ShowMessageDialog(LocalizeManager.Instance.GetText(title), text);
    }
}
