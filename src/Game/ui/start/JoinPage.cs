using Engine.Storage;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Remembers where the player has joined before, and lets him name a port.</summary>
public sealed class JoinPage : UILanConnection
{
    private const string AddressKey = "LastHost";

    [Authored] private InputField portField = null!;
    [Authored] private StartMenu menu = null!;

    /// <summary>Where whoever joins stands meanwhile.</summary>
    [Authored] private Transform place = null!;

    /// <summary>Only for the list of characters, which shows it again.</summary>
    [Authored] private GameObject delete = null!;

    private readonly UICharacterPreviews<string> hero = new();

    /// <summary>What was typed.</summary>
    public void Join()
    {
        var texts = LocalizeManager.Instance;
        var address = NetworkAddress.Trim();
        var typed = string.IsNullOrWhiteSpace(portField.Text) ? $"{DefaultNetworkPort}" : portField.Text;
        if (address.Length == 0)
        {
            Refuse(texts.GetText("TEXT_ADDRESS_MISSING"));
        }
        else if (!ushort.TryParse(typed, out var port) || port == 0)
        {
            Refuse(TextFormat.Format(texts.GetText("TEXT_NO_SUCH_PORT"), typed, ushort.MaxValue));
        }
        else
        {
            Preferences.SetString(AddressKey, address);
            menu.Join(address, port);
        }
    }

    /// <summary>The game that was clicked.</summary>
    public void JoinFound()
    {
        if (GetSelectedRemoteEndPoint() is { } host)
            menu.Join(host.Address.ToString(), DefaultNetworkPort);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        inputNetworkAddress?.SetSilently(Preferences.GetString(AddressKey, DefaultNetworkAddress));
        portField.SetSilently($"{DefaultNetworkPort}");
        delete.SetActive(false);
        if (menu.Chosen is not { } character)
            return;
        hero.AddAsHeLooks(character.Id, character, place);
        hero.Show(character.Id);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        hero.Clear();
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        hero.Shown?.UpdateAnimation(Time.Delta);
        if (inputNetworkAddress is { WasEntered: true } || portField.WasEntered)
            Join();
    }

    private static void Refuse(string why) => UISceneGlobal.Singleton?.ShowMessageDialog(LocalizeManager.Instance.GetText("TEXT_JOIN_GAME"), why);
}
