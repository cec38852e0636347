/*
 * Lets the player choose his icon. The base class decides when to load, preview and send; this one
 * supplies the icon definitions, the chosen and available ids, and the requests whose answers it
 * returns to Take and TakeAnswer.
 */
using Engine.Net;

namespace Torvane;

public partial class UIPlayerIconEditing : PlayerLookEditing<PlayerIcon, UIPlayerIcon, UIPlayerIconSelectionManager>
{
    public UIPlayerIcon?[] selectedIcons = [];
    public bool updateSelectedIconOnSelect;

    private readonly List<int> availableIconIds = [];

    protected override Dictionary<int, PlayerIcon> All => GameInstance.PlayerIcons;

    /// <summary>
    /// Gives 0 without a playing character, and the first available icon is then selected.
    /// </summary>
    protected override int ChosenId => GameInstance.PlayingCharacter?.IconDataId ?? 0;

    /// <summary>
    /// The base refills this very list when the ids arrive, so a copy would stay empty.
    /// </summary>
    protected override List<int> AvailableIds => availableIconIds;

    protected override bool IsSentAtOnce => updateSelectedIconOnSelect;

    public virtual void LoadAvailableIcons() => GameInstance.ClientCharacterHandlers?.RequestAvailableIcons(ResponseAvailableIcons);

    public virtual void UpdateSelectedIcons() => ShowSelectedIn(selectedIcons);

    public virtual void UpdateSelectedIcon()
    {
        // Asking records the id, so a rebuild before the server's answer still selects this icon.
        // Without a selection nothing is sent.
        if (Ask() is { } id)
            GameInstance.ClientCharacterHandlers?.RequestSetIcon(new() { dataId = id }, ResponseSelectedIcon);
    }

    protected virtual void ResponseAvailableIcons(ResponseContext requestHandler, ResponseCode responseCode, ResponseAvailableIconsMessage response) =>
        Take(responseCode, response.message, response.iconIds);

    protected virtual void ResponseSelectedIcon(ResponseContext requestHandler, ResponseCode responseCode, ResponseSetIconMessage response) =>
        TakeAnswer(responseCode, response.message);

    protected override void Preview() => UpdateSelectedIcons();

    protected override void Load() => LoadAvailableIcons();

    protected override void Send() => UpdateSelectedIcon();
}
