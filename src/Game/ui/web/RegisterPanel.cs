/*
 * Checks a registration form and hands it to ServerApi. OnCreated wires the button and the terms
 * toggle; a submit clears the old error, needs the terms accepted and then runs FindMistake, and
 * only an empty answer lets the request go out. Mistakes found here appear in errorText, while a
 * refusal by the service comes back through OnRegisterFailed into a popup.
 */
using Engine.Widgets;
using Torvane;
using VYD;

namespace Brevant;

/// <summary>Makes an account with the studio. The first thing that is wrong is told before anything is sent.</summary>
public partial class RegisterPanel : Component
{
    /// <summary>
    /// Both bounds are themselves allowed and hold for name and password alike. The messages in
    /// FindMistake spell the numbers out, so change them together.
    /// </summary>
    private const int Shortest = 6;
    private const int Longest = 12;

    public InputFieldWrapper userNameText = null!;
    public InputFieldWrapper passwordText = null!;
    public InputFieldWrapper confirmPasswordText = null!;
    public InputFieldWrapper emailText = null!;
    public TextWrapper errorText = null!;
    public Toggle termOfServiceAgreement = null!;
    public Button submitButton = null!;
    public GameObject errorMessagePopup = null!;
    public TextWrapper errorMessageText = null!;
    public GameObject messagePopup = null!;

    public void OnClickAgreement(bool isOn) => submitButton.AllowIf(isOn, "TEXT_TERMS_FIRST", Reason.Hint);

    public void OnSubmitRegister()
    {
        errorText.text = "";
        if (!termOfServiceAgreement.IsOn)
            return;
        errorText.text = FindMistake();
        if (errorText.text.Length > 0)
            return;
        var data = new RequestRegisterAccountData
        {
            username = userNameText.text,
            email = emailText.text,
            password = passwordText.text,
            repassword = confirmPasswordText.text,
        };
        ServerApi.RequestRegisterAccount(data, OnRegisterSucceed, OnRegisterFailed);
    }

    public void OnRegisterSucceed() => messagePopup.SetActive(true);

    public void OnRegisterFailed(string error)
    {
        errorMessagePopup.SetActive(true);
        errorMessageText.text = error;
    }

    protected override void OnCreated()
    {
        submitButton.onClick.Add(OnSubmitRegister);
        termOfServiceAgreement.IsOn = false;
        // Called by hand because the listener is added only afterwards and wouldn't hear of the
        // reset above.
        OnClickAgreement(false);
        termOfServiceAgreement.onValueChanged.Add(OnClickAgreement);
    }

    /// <summary>
    /// Gives the first mistake, or an empty string when all fields pass. Emptiness is tested before
    /// length, so an empty name gets its own message, while one of 5 or 13 characters gets the one
    /// about the length.
    /// </summary>
    private string FindMistake()
    {
        var (name, password, email) = (userNameText.text, passwordText.text, emailText.text);
        if (name.Length == 0)
            return "*User name is empty.";
        if (name.Length is < Shortest or > Longest)
            return "*User name must be 6 - 12 characters.";
        if (password.Length == 0)
            return "*Password is empty.";
        if (password.Length is < Shortest or > Longest)
            return "*Password must be 6 - 12 characters.";
        if (confirmPasswordText.text.Length == 0)
            return "*Confirm Password is empty.";
        if (password != confirmPasswordText.text)
            return "*Password and Confirm Password are not the same.";
        if (email.Length == 0)
            return "*Email is empty.";
        // A rough test of the form: "a@b" passes, "a@" is too short and "abc" lacks the sign.
        return email.Length < 3 || !email.Contains('@') ? "*Email is incorrect format." : "";
    }
}
