/*
 * Checks a new account's form on this side, sends it to the server and reports what comes of it.
 * OnClickRegister stops at the first problem; otherwise it sets Registering, which locks the
 * inputs, and sends the request. OnRegister is the callback that unlocks them and raises either
 * onRegisterSuccess or onRegisterFail. Complaints from both steps go through Complain, which picks
 * the input to blame.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane.MMO;

/// <summary>Makes an account.</summary>
public partial class UIMmoRegister : UIBase
{
    public InputField? textUsername;
    public InputField? textPassword;
    public InputField? textConfirmPassword;
    public InputFieldWrapper? uiTextUsername;
    public InputFieldWrapper? uiTextPassword;
    public InputFieldWrapper? uiTextConfirmPassword;
    public InputFieldWrapper? uiTextEmail;
    public AuthoredEvent onRegisterSuccess = new();
    public AuthoredEvent onRegisterFail = new();

    [Authored] private Brevant.FormFault fault = null!;

    private bool registering;

    /// <summary>
    /// While a request is under way the inputs are locked and OnClickRegister returns early. Inputs
    /// that the form doesn't have are null and skipped.
    /// </summary>
    public bool Registering
    {
        get => registering;
        set
        {
            registering = value;
            foreach (var input in (InputFieldWrapper?[])[uiTextUsername, uiTextPassword, uiTextConfirmPassword, uiTextEmail])
                input?.interactable = !value;
        }
    }

    public string Username => uiTextUsername?.text ?? "";

    public string Password => uiTextPassword?.text ?? "";

    public string ConfirmPassword => uiTextConfirmPassword?.text ?? "";

    public string Email => uiTextEmail?.text ?? "";

    /// <summary>
    /// A form without a confirmation input accepts any password that isn't empty; with one, both
    /// texts must be equal, case included.
    /// </summary>
    public bool ValidatePassword() => Password.Length > 0 && (uiTextConfirmPassword is null || Password == ConfirmPassword);

    public void OnClickRegister()
    {
        if (Registering)
            return;
        // The order decides which problem is told when there are several: with everything empty,
        // only the username is mentioned.
        var problem = Username.Length == 0 ? UITextKeys.UI_ERROR_USERNAME_IS_EMPTY
            : Password.Length == 0 ? UITextKeys.UI_ERROR_PASSWORD_IS_EMPTY
            : !ValidatePassword() ? UITextKeys.UI_ERROR_INVALID_CONFIRM_PASSWORD
            : UITextKeys.NONE;
        if (problem != UITextKeys.NONE)
        {
            Complain(problem);
            return;
        }
        Registering = true;
        MMOClientInstance.Singleton?.RequestUserRegister(Username, Password, Email, OnRegister);
    }

    public void OnRegister(ResponseContext responseHandler, ResponseCode responseCode, ResponseUserRegisterMessage response)
    {
        Registering = false;
        if (responseCode == ResponseCode.Error)
            Complain(response.message);
        // An Error was already told by Complain, so the short circuit keeps the general dialog
        // from being asked about it as well.
        if (responseCode == ResponseCode.Error || GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message))
            onRegisterFail.Invoke();
        else
            onRegisterSuccess.Invoke();
    }

    private void Complain(UITextKeys problem) => fault.Say(problem, problem switch
    {
        UITextKeys.UI_ERROR_PASSWORD_IS_EMPTY or UITextKeys.UI_ERROR_PASSWORD_TOO_SHORT => uiTextPassword,
        UITextKeys.UI_ERROR_INVALID_CONFIRM_PASSWORD => uiTextConfirmPassword,
        UITextKeys.UI_ERROR_INVALID_EMAIL or UITextKeys.UI_ERROR_EMAIL_ALREADY_IN_USE => uiTextEmail,
        _ => uiTextUsername,
    });

    protected override void OnCreated()
    {
        base.OnCreated();
        // Wrap takes the plain input by reference and sets it to null once the wrapper holds it,
        // so from here on only the wrappers may be used.
        uiTextUsername = UIMmoLogin.Wrap(ref textUsername, uiTextUsername);
        uiTextPassword = UIMmoLogin.Wrap(ref textPassword, uiTextPassword);
        uiTextConfirmPassword = UIMmoLogin.Wrap(ref textConfirmPassword, uiTextConfirmPassword);
    }
}
