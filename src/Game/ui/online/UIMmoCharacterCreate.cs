using Engine.Net;

namespace Torvane.MMO;

/// <summary>Has the central server make the character, which also judges the name.</summary>
public partial class UIMmoCharacterCreate : UICharacterCreate
{
    public override void OnClickCreate() =>
        MMOClientInstance.Singleton?.RequestCreateCharacter(MakeCharacter(uiInputCharacterName?.text.Trim() ?? ""), OnRequestedCreateCharacter);

    public void OnRequestedCreateCharacter(ResponseContext responseHandler, ResponseCode responseCode, ResponseCreateCharacterMessage response)
    {
        if (this.Exists() && !GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message))
            eventOnCreateCharacter.Invoke();
    }
}
