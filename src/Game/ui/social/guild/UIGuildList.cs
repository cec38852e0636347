/*
 * Searches guilds by a typed name and lists the matches as selectable rows. Enabling the list
 * clears the search field and asks the server at once; a click on find asks again with the typed
 * text. The answer arrives in FindGuildsCallback, which passes it to the shared handler and, on
 * success, fills the rows.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>Finds guilds by their names.</summary>
public partial class UIGuildList : SelectionList<GuildListEntry, UIGuildListEntry, UIGuildListSelectionManager>
{
    public InputFieldWrapper? inputFind;
    public GuildListFieldOptions fieldOptions = GuildListFieldOptions.All;
    public Button? createButton;

    public void OnClickFind() => RequestFindGuilds(inputFind?.text ?? "");

    public void OnClickRefresh()
    {
        inputFind?.text = "";
        OnClickFind();
    }

    public void RequestFindGuilds(string guildName) =>
        GameInstance.ClientGuildHandlers?.RequestFindGuilds(new() { guildName = guildName, fieldOptions = fieldOptions }, FindGuildsCallback);

    public void FindGuildsCallback(ResponseContext requestHandler, ResponseCode responseCode, ResponseFindGuildsMessage response)
    {
        ClientGuildActions.ResponseFindGuilds(requestHandler, responseCode, response);
        // The answer can arrive after this object was destroyed, so it must still exist before
        // rows are touched.
        if (responseCode == ResponseCode.Success && this.Exists())
            UpdateFoundGuildsUIs(response.guilds);
    }

    public virtual void UpdateFoundGuildsUIs(List<GuildListEntry>? foundGuilds)
    {
        // Null keeps the current rows, while an empty list is still shown.
        if (foundGuilds is null)
            return;
        ShowRows(foundGuilds);
        createButton?.IsPlain = foundGuilds.Count > 0; // calls only where there is none to join
    }

    protected override object? IdOf(GuildListEntry record) => record.Id;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        OnClickRefresh();
    }
}
