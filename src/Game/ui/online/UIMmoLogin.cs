using Engine.Net;
using Engine.Storage;
using Engine.Widgets;

namespace Torvane.MMO;

/// <summary>Signs a player in: by name and password, as somebody who was here before, or as the guest of this device.</summary>
public partial class UIMmoLogin : UIBase
{
    public const string GuestLoginKey = "LastTimeGuestLogin";

    public InputField? textUsername;
    public InputField? textPassword;
    public InputFieldWrapper? uiTextUsername;
    public InputFieldWrapper? uiTextPassword;
    public Toggle? toggleRememberUsername;
    public Toggle? toggleAutoLogin;
    public string keyUsername = "_USERNAME_";
    public string keyPassword = "_PASSWORD_";
    public string keyUserList = "REMEMBER_USER_LIST";
    public AuthoredEvent onLoginSuccess = new();
    public AuthoredEvent onLoginFail = new();
    public Button? guestLoginButton;

    [Authored] private Brevant.FormFault fault = null!;

    private bool logginIn;

    public bool LoggingIn
    {
        get => logginIn;
        set
        {
            logginIn = value;
            uiTextUsername?.interactable = !value;
            uiTextPassword?.interactable = !value;
        }
    }

    public bool IsGuestLogin { get; private set; }

    public string Username => uiTextUsername?.text ?? "";

    public string Password => uiTextPassword?.text ?? "";

    public void OnClickLogin() => Login();

    public void Login()
    {
        userListPopup?.SetActive(false);
        if (LoggingIn)
            return;
        Preferences.SetString(keyUsername, "");
        Credentials.Remove(keyPassword);
        if (Username.Length == 0)
            fault.Say(UITextKeys.UI_ERROR_USERNAME_IS_EMPTY, uiTextUsername);
        else if (Password.Length == 0)
            fault.Say(UITextKeys.UI_ERROR_PASSWORD_IS_EMPTY, uiTextPassword);
        else
        {
            Remember(isRight: false);
            if (toggleRememberUsername is { IsOn: true } || toggleAutoLogin is { IsOn: true })
                Preferences.SetString(keyUsername, Username);
            Send(Username, Password);
        }
    }

    public void OnLogin(ResponseContext responseHandler, ResponseCode responseCode, ResponseUserLoginMessage response)
    {
        LoggingIn = false;
        if (responseCode == ResponseCode.Error)
        {
            fault.Say(response.message, uiTextPassword);
            onLoginFail.Invoke();
            return;
        }
        if (GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message))
        {
            onLoginFail.Invoke();
            return;
        }
        Remember(isRight: true);
        if (toggleAutoLogin is { IsOn: true })
        {
            Preferences.SetString(keyUsername, Username);
            Credentials.Set(keyPassword, Password);
        }
        onLoginSuccess.Invoke();
    }

    /// <summary>Forgets who was here last: the next one may be somebody else.</summary>
    public void OnLogout()
    {
        Preferences.SetInt(GuestLoginKey, 0);
        Preferences.SetString(keyUsername, "");
        Credentials.Remove(keyPassword);
        uiTextUsername?.text = "";
        uiTextPassword?.text = "";
    }

    /// <summary>For everybody who has to sign in, wherever he comes from: as he did the last time, or from the list of those who were here.</summary>
    public void Begin()
    {
        IsGuestLogin = Preferences.GetInt(GuestLoginKey) > 0;
        // Two devices that sign in by themselves would throw each other out for ever.
        var goesOn = MMOClientInstance.Singleton is not { IsReplaced: true };
        if (IsGuestLogin && goesOn)
        {
            OnGuestLoginCompleted();
            return;
        }
        var username = Preferences.GetString(keyUsername);
        if (username.Length > 0)
        {
            uiTextUsername?.text = username;
            // Whoever wanted to be remembered still wants it.
            toggleRememberUsername?.IsOn = true;
        }
        GoOn(username, goesOn).Forget();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        uiTextUsername = Wrap(ref textUsername, uiTextUsername);
        uiTextPassword = Wrap(ref textPassword, uiTextPassword);
        guestLoginButton?.onClick.Add(OnRequestGuestLogin);
    }

    protected override void OnEnabled()
    {
        ReadUserList();
        toggleAutoLogin?.GameObject.SetActive(SecretStore.Current is not null); // it needs a password that is kept
        // Whoever has a token is being let in already, and another sign-in would make it worthless.
        if (GameInstance.UserToken is not { Length: > 0 })
            Begin();
    }

    private async Task GoOn(string username, bool signsIn)
    {
        var before = (Username, Password);
        await Credentials.Fetch([keyPassword, .. userDict.Keys.Select(KeyOf)]);
        // Somebody who had to unlock his keyring may have typed something meanwhile.
        if (!this.Exists() || !this.IsVisible() || LoggingIn || before != (Username, Password))
            return;
        var password = Credentials.Get(keyPassword);
        if (signsIn && username.Length > 0 && password.Length > 0)
        {
            uiTextPassword?.text = password;
            toggleAutoLogin?.IsOn = true;
            Login();
        }
        else
        {
            TryOpenUserListPanel();
        }
    }

    private void Send(string username, string password)
    {
        LoggingIn = true;
        MMOClientInstance.Singleton?.RequestUserLogin(username, password, OnLogin);
    }

    internal static InputFieldWrapper? Wrap(ref InputField? plain, InputFieldWrapper? wrapper)
    {
        if (plain is null)
            return wrapper;
        wrapper ??= plain.GetOrAdd<InputFieldWrapper>();
        wrapper.standardInputField = plain;
        plain = null;
        return wrapper;
    }
}
