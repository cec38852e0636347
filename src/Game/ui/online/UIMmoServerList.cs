/*
 * Lists the client's network settings and connects to the chosen one. Each enabling drops the old
 * selection and builds the entries anew, and OnClickConnect then reads the selected entry's data.
 */
namespace Torvane.MMO;

/// <summary>The central servers that this client knows.</summary>
public partial class UIMmoServerList : UIBase
{
    private const string FirstChannel = "1";

    public UIMmoServerEntry? uiServerEntryPrefab;
    public Transform? uiServerEntryContainer;

    public UIList List => field ??= Add<UIList>().With(uiServerEntryPrefab?.GameObject, uiServerEntryContainer);

    /// <summary>
    /// Created on first use, but the mode is set again on each access.
    /// </summary>
    public UIMmoServerEntrySelectionManager SelectionManager =>
        (field ??= GetOrAdd<UIMmoServerEntrySelectionManager>()).With(UISelectionMode.Toggle);

    public void OnClickConnect()
    {
        if (SelectionManager.SelectedUI?.Data is not { } server || MMOClientInstance.Singleton is not { } client)
            return;
        client.StartCentralClient(server.networkAddress, server.networkPort);
        // A channel that was chosen earlier is kept.
        if (client.SelectedChannelId.Length == 0)
            client.SelectedChannelId = FirstChannel;
    }

    protected override void OnEnabled()
    {
        SelectionManager.DeselectSelectedUI();
        SelectionManager.Clear();
        List.Generate(MMOClientInstance.Singleton?.NetworkSettings ?? [], (index, server, made) =>
        {
            if (made?.Get<UIMmoServerEntry>() is not { } entry)
                return;
            entry.ShowData(server);
            SelectionManager.Add(entry);
            // The first server starts out selected, so connecting works without a click on the
            // list.
            if (index == 0)
                entry.OnClickSelect();
        });
    }
}
