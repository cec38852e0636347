using Engine.Net;

namespace Torvane;

public partial class UIPlayerTitleEditing : PlayerLookEditing<PlayerTitle, UIPlayerTitle, UIPlayerTitleSelectionManager>
{
    public UIPlayerTitle?[] selectedTitles = [];
    public bool updateSelectedTitleOnSelect;

    protected override Dictionary<int, PlayerTitle> All => GameInstance.PlayerTitles;

    protected override int ChosenId => GameInstance.PlayingCharacter?.TitleDataId ?? 0;

    protected override UIPlayerTitle?[] Previews => selectedTitles;

    protected override bool IsSentAtOnce => updateSelectedTitleOnSelect;

    public virtual void LoadAvailableTitles() => GameInstance.ClientCharacterHandlers?.RequestAvailableTitles(ResponseAvailableTitles);

    public virtual void UpdateSelectedTitle()
    {
        if (SelectedId is { } id)
            GameInstance.ClientCharacterHandlers?.RequestSetTitle(new() { dataId = id }, ClientCharacterActions.ResponseSetTitle);
    }

    protected virtual void ResponseAvailableTitles(ResponseContext requestHandler, ResponseCode responseCode, ResponseAvailableTitlesMessage response) =>
        Take(responseCode, response.titleIds);

    protected override void Load() => LoadAvailableTitles();

    protected override void Send() => UpdateSelectedTitle();
}
