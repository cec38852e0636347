/*
 * Lets the player join a host, picked from a list or typed. While the page is enabled it listens
 * to the manager's discovery: OnAnswer adds or renews one row for each address, and OnFrame drops
 * the rows that have fallen silent. Both ways end in onJoin, which StartMenu sets.
 */
using System.Net;
using Engine.Net;
using Engine.Storage;
using Engine.Widgets;
using Newtonsoft.Json;
using Torvane;

namespace Brevant;

/// <summary>Hosts that were found on the local network, and an address to type for all others.</summary>
public sealed class JoinPage : Component
{
    private const string AddressKey = "LastHost";

    /// <summary>A host that hasn't answered for so long is gone.</summary>
    private const float Seconds = 4;

    [Authored] private InputField addressField = null!;
    [Authored] private InputField portField = null!;
    [Authored] private GameObject content = null!;
    [Authored] private HostRow row = null!;
    [Authored] private GameObject searching = null!;

    private readonly List<HostRow> rows = [];

    [RunTime] public Action<string, int>? onJoin;

    /// <summary>
    /// Null if the manager is of another kind; then the list stays empty, but a typed address still
    /// works.
    /// </summary>
    private static LanDiscovery? Discovery => (BaseGameNetworkManager.Singleton as LanRpgNetworkManager)?.CacheDiscovery;

    protected override void OnEnabled()
    {
        var settings = GameInstance.Singleton.NetworkSetting;
        addressField.SetSilently(Preferences.GetString(AddressKey, settings.networkAddress));
        portField.SetSilently($"{settings.networkPort}");
        if (Discovery is not { } discovery)
            return;
        discovery.ReceivedBroadcast += OnAnswer;
        discovery.StartClient();
    }

    protected override void OnDisabled()
    {
        if (Discovery is not { } discovery)
            return;
        // Has to mirror OnEnabled, or each opening of the page would add the handler once more.
        discovery.ReceivedBroadcast -= OnAnswer;
        discovery.StopClient();
    }

    protected override void OnFrame()
    {
        // Backwards, because RemoveAt moves the later rows down: after row 1 of three is removed,
        // row 0 comes next and none is skipped.
        for (var i = rows.Count - 1; i >= 0; i--)
        {
            if (Time.RealNow - rows[i].SeenAt < Seconds)
                continue;
            rows[i].GameObject.Destroy();
            rows.RemoveAt(i);
        }
        searching.SetActive(rows.Count == 0);
    }

    /// <summary>What was typed.</summary>
    public void Join()
    {
        var address = addressField.Text.Trim();
        // A ushort that isn't 0 leaves the ports 1 to 65535; 70000, letters or an empty field end
        // here.
        if (address.Length == 0 || !ushort.TryParse(portField.Text, out var port) || port == 0)
            return;
        Preferences.SetString(AddressKey, address);
        onJoin?.Invoke(address, port);
    }

    // Anybody on the network can send this.
    private void OnAnswer(IPEndPoint sender, string text)
    {
        DiscoveryData host;
        try
        {
            host = JsonConvert.DeserializeObject<DiscoveryData>(text);
        }
        catch (JsonException)
        {
            return;
        }
        // Well-formed JSON can still lack these fields, and such an answer gets no row.
        if (string.IsNullOrEmpty(host.id) || host.characterName is not { Length: > 0 })
            return;
        var address = sender.Address.ToString();
        // The address is the sender's own, not one named in the text. Two answers from one address
        // share a row, and the later one overwrites it.
        if (rows.Find(entry => entry.Address == address) is not { } found)
        {
            found = row.Copy(content);
            found.GameObject.SetActive(true);
            found.onChosen = () => onJoin?.Invoke(address, GameInstance.Singleton.NetworkSetting.networkPort);
            rows.Add(found);
        }
        found.Show(host, address);
    }
}
