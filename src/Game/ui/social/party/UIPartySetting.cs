/*
 * Requests the rules chosen on the toggles for the party that exists, and hides once the server
 * reports success.
 */
namespace Torvane;

public partial class UIPartySetting : PartyChoice
{
    public void OnClickSetting() => GameInstance.ClientPartyHandlers?.RequestChangePartySetting(
        new() { shareExp = SharesExp, shareItem = SharesItem }, (context, code, response) =>
        {
            ClientPartyActions.ResponseChangePartySetting(context, code, response);
            HideAfter(code);
        });
}
