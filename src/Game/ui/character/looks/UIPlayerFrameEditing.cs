/*
 * Lets the player choose his frame. PlayerLookEditing runs the course of it and calls in here for
 * the definitions, the ids and the two requests: Load fetches the available frames and Send asks
 * for the selected one.
 */
using Engine.Net;

namespace Torvane;

public partial class UIPlayerFrameEditing : PlayerLookEditing<PlayerFrame, UIPlayerFrame, UIPlayerFrameSelectionManager>
{
    public UIPlayerFrame?[] selectedFrames = [];
    public bool updateSelectedFrameOnSelect;

    private readonly List<int> availableFrameIds = [];

    protected override Dictionary<int, PlayerFrame> All => GameInstance.PlayerFrames;

    /// <summary>
    /// Without a playing character this is 0, which makes the first available frame the selected
    /// one.
    /// </summary>
    protected override int ChosenId => GameInstance.PlayingCharacter?.FrameDataId ?? 0;

    /// <summary>
    /// Has to be the same list each time, since Take clears and refills it in place.
    /// </summary>
    protected override List<int> AvailableIds => availableFrameIds;

    protected override bool IsSentAtOnce => updateSelectedFrameOnSelect;

    public virtual void LoadAvailableFrames() => GameInstance.ClientCharacterHandlers?.RequestAvailableFrames(ResponseAvailableFrames);

    public virtual void UpdateSelectedFrames() => ShowSelectedIn(selectedFrames);

    public virtual void UpdateSelectedFrame()
    {
        // Ask also notes the id as the wanted one. With nothing selected, no request goes out.
        if (Ask() is { } id)
            GameInstance.ClientCharacterHandlers?.RequestSetFrame(new() { dataId = id }, ResponseSelectedFrame);
    }

    protected virtual void ResponseAvailableFrames(ResponseContext requestHandler, ResponseCode responseCode, ResponseAvailableFramesMessage response) =>
        Take(responseCode, response.message, response.frameIds);

    protected virtual void ResponseSelectedFrame(ResponseContext requestHandler, ResponseCode responseCode, ResponseSetFrameMessage response) =>
        TakeAnswer(responseCode, response.message);

    protected override void Preview() => UpdateSelectedFrames();

    protected override void Load() => LoadAvailableFrames();

    protected override void Send() => UpdateSelectedFrame();
}
