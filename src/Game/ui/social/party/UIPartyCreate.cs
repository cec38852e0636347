/*
 * Requests a new party with the rules chosen on the toggles, and hides once the server reports
 * success.
 */
namespace Torvane;

public partial class UIPartyCreate : PartyChoice
{
    public void OnClickCreate() => GameInstance.ClientPartyHandlers?.RequestCreateParty(
        new() { shareExp = SharesExp, shareItem = SharesItem }, (context, code, response) =>
        {
            ClientPartyActions.ResponseCreateParty(context, code, response);
            HideAfter(code);
        });
}
