namespace Torvane.MMO;

/// <summary>The central servers that this client knows.</summary>
public partial class UIMmoServerList : UIBase
{
    private const string FirstChannel = "1";

    public UIMmoServerEntry? uiServerEntryPrefab;
    public Transform? uiServerEntryContainer;

    public UIList List
    {
        get
        {
            if (field is null)
            {
                field = Add<UIList>();
                (field.uiPrefab, field.uiContainer) = (uiServerEntryPrefab?.GameObject, uiServerEntryContainer);
            }
            return field;
        }
    }

    public UIMmoServerEntrySelectionManager SelectionManager
    {
        get
        {
            field ??= GetOrAdd<UIMmoServerEntrySelectionManager>();
            field.selectionMode = UISelectionMode.Toggle;
            return field;
        }
    }

    public void OnClickConnect()
    {
        if (SelectionManager.SelectedUI?.Data is not { } server || MMOClientInstance.Singleton is not { } client)
            return;
        client.StartCentralClient(server.networkAddress, server.networkPort);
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
            entry.Data = server;
            entry.Show();
            SelectionManager.Add(entry);
            if (index == 0)
                entry.OnClickSelect();
        });
    }
}
