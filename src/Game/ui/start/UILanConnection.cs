/*
 * Collects the games that announce themselves on the local network and shows them as rows to
 * choose from, beside a field for a typed address. While the screen is enabled it listens to the
 * discovery, and OnFrame starts the search whenever none is running and no game is active. Each
 * broadcast passes through OnReceivedBroadcast into two dictionaries that share the host's id as
 * key, and UpdateList rebuilds the rows from them. The address for joining comes from
 * NetworkAddress or from GetSelectedRemoteEndPoint.
 */
using System.Net;
using Engine.Net;
using Engine.Widgets;
using Newtonsoft.Json;

namespace Torvane;

/// <summary>Games on the local network, and an address to type for all others.</summary>
public partial class UILanConnection : UIBase
{
    private const int MostHosts = 100;

    public InputField? inputNetworkAddress;

    /// <summary>Seen while no game is known.</summary>
    public GameObject? listEmptyObject;

    public GameObject? discoveryEntryPrefab;
    public Transform? discoveryEntryContainer;

    private readonly Dictionary<string, DiscoveryData> discoveries = [];
    private readonly Dictionary<string, IPEndPoint> remoteEndPoints = [];
    /// <summary>
    /// The discovery that was subscribed to, kept so that OnDisabled unsubscribes from the same
    /// object.
    /// </summary>
    private LanDiscovery? followed;
    private double nextSearch;

    public string DefaultNetworkAddress => GameInstance.Singleton.NetworkSetting.networkAddress;

    public int DefaultNetworkPort => GameInstance.Singleton.NetworkSetting.networkPort;

    /// <summary>
    /// The default stands in only for a missing field or a null text; a field that was emptied
    /// gives an empty address.
    /// </summary>
    public string NetworkAddress => inputNetworkAddress?.Text ?? DefaultNetworkAddress;

    public UIList CacheList => field ??= Add<UIList>().With(discoveryEntryPrefab, discoveryEntryContainer);

    public UIDiscoveryEntrySelectionManager CacheSelectionManager =>
        (field ??= GetOrAdd<UIDiscoveryEntrySelectionManager>()).With(UISelectionMode.Toggle);

    public LanDiscovery? CacheDiscovery
    {
        get
        {
            // A null isn't kept: the next access looks again, and warns again if there is still
            // none.
            field ??= (BaseGameNetworkManager.Singleton as LanRpgNetworkManager)?.CacheDiscovery;
            if (field is null)
                Log.Warning("[UIDiscoveryConnection] networkManager or its discovery is empty");
            return field;
        }
    }

    /// <summary>Anybody on the network can send this.</summary>
    public void OnReceivedBroadcast(IPEndPoint remoteEndPoint, string data)
    {
        DiscoveryData host;
        try
        {
            host = JsonConvert.DeserializeObject<DiscoveryData>(data);
        }
        catch (JsonException)
        {
            return;
        }
        if (string.IsNullOrEmpty(host.id))
            return;
        // With 100 hosts known, a 101st id is dropped, while a known host can still change its
        // data and address.
        var isKnown = discoveries.TryGetValue(host.id, out var known);
        if (!isKnown && discoveries.Count >= MostHosts)
            return;
        // The end point is stored even if the data is the same, so joining uses the latest address
        // without a rebuild of the list.
        var isNew = !isKnown || !known.Equals(host);
        (discoveries[host.id], remoteEndPoints[host.id]) = (host, remoteEndPoint);
        // Hosts tell of themselves every second; the list stays as it is meanwhile.
        if (isNew)
            UpdateList();
    }

    public void UpdateList()
    {
        // Remembered by id, because clearing drops the selection; the new row with this id is
        // selected again below.
        var chosen = CacheSelectionManager.SelectedUI?.Data.id;
        CacheSelectionManager.DeselectSelectedUI();
        CacheSelectionManager.Clear();
        CacheList.HideAll();
        CacheList.Generate(discoveries.Values, (_, host, made) =>
        {
            if (made?.Get<UIDiscoveryEntry>() is not { } entry)
                return;
            // Two hosts with one name and different ids both show their address; a host whose name
            // is unique shows none.
            var hasDouble = discoveries.Values.Any(other => other.id != host.id && other.characterName == host.characterName);
            entry.Address = hasDouble ? remoteEndPoints[host.id].Address : null;
            (entry.Subject, entry.Data) = (host.id, host);
            CacheSelectionManager.Add(entry);
            if (host.id == chosen)
                CacheSelectionManager.Select(entry);
        });
        listEmptyObject?.SetActive(discoveries.Count == 0);
    }

    public IPEndPoint? GetSelectedRemoteEndPoint() =>
        CacheSelectionManager.SelectedUI is { } selected ? remoteEndPoints.GetValueOrDefault(selected.Data.id) : null;

    protected IPAddress? FindAddress(DiscoveryData host) => remoteEndPoints.GetValueOrDefault(host.id)?.Address;

    protected override void OnEnabled()
    {
        inputNetworkAddress?.SetSilently(DefaultNetworkAddress);
        followed = CacheDiscovery;
        followed?.ReceivedBroadcast += OnReceivedBroadcast;
        UpdateList();
    }

    protected override void OnDisabled()
    {
        followed?.ReceivedBroadcast -= OnReceivedBroadcast;
        followed?.StopClient();
    }

    // Every attempt to join ends the search, and the screen is still there when one has failed.
    protected override void OnFrame()
    {
        // The wait applies only after a failed start. A search that began and has ended since is
        // started again on the next frame.
        if (followed is not { IsSearching: false } || BaseGameNetworkManager.Singleton!.IsNetworkActive || Time.RealNow < nextSearch)
            return;
        if (!followed.StartClient())
            nextSearch = Time.RealNow + 1;
    }
}
