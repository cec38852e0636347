/*
 * Takes in the answers about the player's house and passes them to the screens through
 * ClientCharacterActions. Home data is kept before it is announced, so listeners find the new
 * state.
 */
using Brevant;

namespace Torvane;

// What the player is told of his house. Each answer ends the waiting that its question began.
public abstract partial class BasePlayerCharacterEntity
{
    protected virtual void ResponseBuildHomeUpdate(UpdateBuildHomeResp response)
    {
        HearAnswer();
        ClientRecieveHomeData(response);
    }

    protected virtual void ClientRecieveHomeData(UpdateBuildHomeResp response)
    {
        KeepHomeData(response);
        ClientCharacterActions.UpdateBuildHomeSystem(response);
    }

    protected virtual void ResponseBuildRoomCompleted(bool success, int roomId)
    {
        HearAnswer();
        if (!success)
        {
            UIManager.Instance?.AlertPopup("", LocalizeManager.Instance.GetText("TEXT_BUILD_ROOM_FAILED"), null);
            return;
        }
        // Only the room under construction ends the building; 0 stands for none. Listeners hear of
        // any completed room.
        if (roomId == BuildRoomId)
            (BuildRoomId, BuildCompletedTime) = (0, 0);
        ClientCharacterActions.OnBuildRoomCompleted?.Invoke(roomId);
    }
}
