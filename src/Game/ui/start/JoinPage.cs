using Engine.Storage;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Remembers where the player has joined before, and lets him name a port. The fields always say where the button leads, also if that is a
/// game which was found.
/// </summary>
public sealed class JoinPage : UILanConnection
{
    private const string AddressKey = "LastHost";
    private const double DoubleClickSeconds = 0.5;

    [Authored] private InputField portField = null!;
    [Authored] private StartMenu menu = null!;

    /// <summary>Where whoever joins stands meanwhile.</summary>
    [Authored] private Transform place = null!;

    /// <summary>Only for the list of characters, which shows it again.</summary>
    [Authored] private GameObject delete = null!;

    private readonly UICharacterPreviews<string> hero = new();
    private (string? Game, double At) lastClick;
    private bool isTyped;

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

    /// <summary>Once it has been chosen by that. The second of two quick ones joins it.</summary>
    public void OnClickFound()
    {
        var (game, isSecond) = (CacheSelectionManager.SelectedUI?.Data.id, Time.UnscaledNow - lastClick.At < DoubleClickSeconds);
        if (isSecond && game is not null && lastClick.Game == game)
            Join();
        lastClick = (game, Time.UnscaledNow);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CacheSelectionManager.eventOnSelected.Add(ShowAddress);
        inputNetworkAddress?.onValueChanged.Add(_ => PreferTyped());
        portField.onValueChanged.Add(_ => PreferTyped());
    }

    protected override void OnEnabled()
    {
        isTyped = false;
        base.OnEnabled();
        if (CacheSelectionManager.SelectedUI is null)
        {
            inputNetworkAddress?.SetSilently(Preferences.GetString(AddressKey, DefaultNetworkAddress));
            portField.SetSilently($"{DefaultNetworkPort}");
        }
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

    private void ShowAddress(UIDiscoveryEntry game)
    {
        // The first in the list is chosen by itself, which nobody wants who has begun to type.
        if (isTyped && CacheSelectionManager.Count == 0)
        {
            CacheSelectionManager.Deselect(game);
            return;
        }
        isTyped = false;
        inputNetworkAddress?.SetSilently($"{FindAddress(game.Data)}");
        portField.SetSilently($"{DefaultNetworkPort}");
    }

    private void PreferTyped()
    {
        isTyped = true;
        CacheSelectionManager.DeselectSelectedUI();
    }

    private static void Refuse(string why) => UISceneGlobal.Singleton?.ShowMessageDialog(LocalizeManager.Instance.GetText("TEXT_JOIN_GAME"), why);
}
