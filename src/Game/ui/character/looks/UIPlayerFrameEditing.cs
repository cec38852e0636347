using Engine.Net;

namespace Torvane;

public partial class UIPlayerFrameEditing : PlayerLookEditing<PlayerFrame, UIPlayerFrame, UIPlayerFrameSelectionManager>
{
    public UIPlayerFrame?[] selectedFrames = [];
    public bool updateSelectedFrameOnSelect;

    protected override Dictionary<int, PlayerFrame> All => GameInstance.PlayerFrames;

    protected override int ChosenId => GameInstance.PlayingCharacter?.FrameDataId ?? 0;

    protected override UIPlayerFrame?[] Previews => selectedFrames;

    protected override bool IsSentAtOnce => updateSelectedFrameOnSelect;

    public virtual void LoadAvailableFrames() => GameInstance.ClientCharacterHandlers?.RequestAvailableFrames(ResponseAvailableFrames);

    public virtual void UpdateSelectedFrame()
    {
        if (SelectedId is { } id)
            GameInstance.ClientCharacterHandlers?.RequestSetFrame(new() { dataId = id }, ClientCharacterActions.ResponseSetFrame);
    }

    protected virtual void ResponseAvailableFrames(ResponseContext requestHandler, ResponseCode responseCode, ResponseAvailableFramesMessage response) =>
        Take(responseCode, response.frameIds);

    protected override void Load() => LoadAvailableFrames();

    protected override void Send() => UpdateSelectedFrame();
}
