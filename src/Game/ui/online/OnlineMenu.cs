using Engine.Widgets;
using Torvane;
using Torvane.MMO;

namespace Brevant;

/// <summary>The start menu's other half: from a server's name to a character that plays there.</summary>
public sealed class OnlineMenu : UIMmoSceneHome
{
    /// <summary>What belongs to games on this device.</summary>
    [Authored] private GameObject[] offline = [];

    /// <summary>What stands outside and is only seen meanwhile.</summary>
    [Authored] private GameObject[] online = [];

    [Authored] private UIMmoRegister register = null!;
    [Authored] private UIMmoChannelList channels = null!;
    [Authored] private TextWrapper channelName = null!;
    [Authored] private GameObject leaveNew = null!;

    /// <summary>Only where the studio's service keeps the accounts.</summary>
    [Authored] private GameObject account = null!;
    [Authored] private Button guestLogin = null!;

    private readonly PopupPlace<ConfirmEmail> accountPopup = new();
    private bool isNewcomer;

    public void OpenRegister() => Next(register);

    /// <summary>Whoever has an account needn't type its name twice.</summary>
    public void EndRegister()
    {
        uiLogin!.uiTextUsername?.text = register.Username;
        uiLogin.uiTextPassword?.text = register.Password;
        Back();
        uiLogin.Login();
    }

    public void OpenCharacters()
    {
        ClearHistory();
        Next(characterList);
        ShowChannel();
    }

    public void OpenChannels()
    {
        Next(channels);
        channels.LoadChannels();
    }

    public void EndChannels()
    {
        Back();
        ShowChannel();
    }

    public void OpenAccount() => accountPopup.Open().Forget();

    public void OpenNew() => OpenNew(canLeave: true);

    /// <summary>The list is still being shown, so the next page waits for the next frame.</summary>
    public void SendNewcomersOn() => isNewcomer = true;

    /// <summary>Back to games on this device.</summary>
    public void Leave()
    {
        Client?.LeaveCluster();
        GameObject.SetActive(false);
        online.SetActive(false);
        offline.SetActive(true);
    }

    protected override void OnEnabled()
    {
        offline.SetActive(false);
        online.SetActive(true);
        var hasService = WebServiceSetting.Current.hostApiPath.Length > 0;
        account.SetActive(hasService);
        guestLogin.GameObject.SetActive(hasService);
        Client?.EnterCluster();
        // Nobody needs to choose among one.
        if (Client?.NetworkSettings is [var only])
            (MMOClientInstance.SelectedCentralAddress, MMOClientInstance.SelectedCentralPort) = (only.networkAddress, only.networkPort);
        base.OnEnabled();
        // It answers an account without characters by itself.
        characterList?.eventOnNoCharacter.Remove(OnNoCharacter);
    }

    protected override void OnFrame()
    {
        if (isNewcomer)
        {
            isNewcomer = false;
            OpenNew(canLeave: false);
        }
        else if (InputManager.GetButtonDown(UIStackManager.CloseButton) && IsOnTheWay())
        {
            Back();
        }
    }

    // Pages that the player has opened himself; the others follow the connection.
    private bool IsOnTheWay() => register.IsVisible() || channels.IsVisible() || characterCreate!.IsVisible() && leaveNew.ActiveSelf;

    private void OpenNew(bool canLeave)
    {
        leaveNew.SetActive(canLeave);
        Next(characterCreate);
    }

    private void ShowChannel() => Client?.RequestChannels((_, _, response) =>
    {
        // A server sends whoever asks for a channel that it doesn't have to its first.
        if (!this.Exists() || response.channels is not [var first, ..] all)
            return;
        var chosen = all.Find(channel => channel.id == Client.SelectedChannelId);
        channelName.text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_CHANNEL"), LanguageManager.Translate(chosen.title ?? first.title));
    });
}
