using Engine.Net;

namespace Torvane;

public partial class UIPlayerIconEditing : PlayerLookEditing<PlayerIcon, UIPlayerIcon, UIPlayerIconSelectionManager>
{
    public UIPlayerIcon?[] selectedIcons = [];
    public bool updateSelectedIconOnSelect;

    protected override Dictionary<int, PlayerIcon> All => GameInstance.PlayerIcons;

    protected override int ChosenId => GameInstance.PlayingCharacter?.IconDataId ?? 0;

    protected override UIPlayerIcon?[] Previews => selectedIcons;

    protected override bool IsSentAtOnce => updateSelectedIconOnSelect;

    public virtual void LoadAvailableIcons() => GameInstance.ClientCharacterHandlers?.RequestAvailableIcons(ResponseAvailableIcons);

    public virtual void UpdateSelectedIcon()
    {
        if (SelectedId is { } id)
            GameInstance.ClientCharacterHandlers?.RequestSetIcon(new() { dataId = id }, ClientCharacterActions.ResponseSetIcon);
    }

    protected virtual void ResponseAvailableIcons(ResponseContext requestHandler, ResponseCode responseCode, ResponseAvailableIconsMessage response) =>
        Take(responseCode, response.iconIds);

    protected override void Load() => LoadAvailableIcons();

    protected override void Send() => UpdateSelectedIcon();
}
