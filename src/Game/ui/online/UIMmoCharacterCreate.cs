using Engine.Net;

namespace Torvane.MMO;

/// <summary>Has the central server make the character, which also judges the name.</summary>
public partial class UIMmoCharacterCreate : UICharacterCreate
{
    private bool isCreating;

    public override void OnClickCreate()
    {
        if (isCreating || MMOClientInstance.Singleton is not { } client)
            return;
        isCreating = true;
        client.RequestCreateCharacter(MakeCharacter(uiInputCharacterName?.text.Trim() ?? ""), OnRequestedCreateCharacter);
    }

    public void OnRequestedCreateCharacter(ResponseContext responseHandler, ResponseCode responseCode, ResponseCreateCharacterMessage response)
    {
        isCreating = false;
        if (this.Exists() && !GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(responseCode, response.message))
            eventOnCreateCharacter.Invoke();
    }
}
