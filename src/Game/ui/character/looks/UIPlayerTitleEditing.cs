/*
 * Lets the player choose his title. Selecting a row comes through the base class to Preview, and
 * to Send if updateSelectedTitleOnSelect is set; otherwise UpdateSelectedTitle has to be called to
 * send the choice.
 */
using Engine.Net;

namespace Torvane;

public partial class UIPlayerTitleEditing : PlayerLookEditing<PlayerTitle, UIPlayerTitle, UIPlayerTitleSelectionManager>
{
    public UIPlayerTitle?[] selectedTitles = [];
    public bool updateSelectedTitleOnSelect;

    private readonly List<int> availableTitleIds = [];

    protected override Dictionary<int, PlayerTitle> All => GameInstance.PlayerTitles;

    /// <summary>
    /// Falls to 0 without a playing character, so that the first available title gets selected.
    /// </summary>
    protected override int ChosenId => GameInstance.PlayingCharacter?.TitleDataId ?? 0;

    /// <summary>
    /// Handed out as the list itself, because Take writes the received ids into it.
    /// </summary>
    protected override List<int> AvailableIds => availableTitleIds;

    protected override bool IsSentAtOnce => updateSelectedTitleOnSelect;

    public virtual void LoadAvailableTitles() => GameInstance.ClientCharacterHandlers?.RequestAvailableTitles(ResponseAvailableTitles);

    public virtual void UpdateSelectedTitles() => ShowSelectedIn(selectedTitles);

    public virtual void UpdateSelectedTitle()
    {
        // The id is noted before the request goes out, and TakeAnswer drops it again if the server
        // refuses. No selection means no request.
        if (Ask() is { } id)
            GameInstance.ClientCharacterHandlers?.RequestSetTitle(new() { dataId = id }, ResponseSelectedTitle);
    }

    protected virtual void ResponseAvailableTitles(ResponseContext requestHandler, ResponseCode responseCode, ResponseAvailableTitlesMessage response) =>
        Take(responseCode, response.message, response.titleIds);

    protected virtual void ResponseSelectedTitle(ResponseContext requestHandler, ResponseCode responseCode, ResponseSetTitleMessage response) =>
        TakeAnswer(responseCode, response.message);

    protected override void Preview() => UpdateSelectedTitles();

    protected override void Load() => LoadAvailableTitles();

    protected override void Send() => UpdateSelectedTitle();
}
