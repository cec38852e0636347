/*
 * Lists the chests on sale and carries out the purchases its rows confirm. Refresh asks the server
 * for the cash and the chest ids, and ResponseInfo hands them to TakeInfo together with
 * GameInstance.Gachas. A purchase goes from a row through Buy to ResponseOpenGacha, which shows
 * the rewards and calls Refresh, so that the list follows the server's state.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Chests of chance.</summary>
public partial class UIGachas : ShopList<Gacha, UIGacha, UIGachaSelectionManager>
{
    public UIRewarding? uiRewarding;

    public override void Refresh() => GameInstance.ClientGachaHandlers?.RequestGachaInfo(ResponseInfo);

    public void Buy(int dataId, GachaOpenMode openMode) =>
        GameInstance.ClientGachaHandlers?.RequestOpenGacha(new() { dataId = dataId, openMode = openMode }, ResponseOpenGacha);

    protected virtual void ResponseInfo(ResponseContext requestHandler, ResponseCode responseCode, ResponseGachaInfoMessage response)
    {
        ClientGachaActions.ResponseGachaInfo(requestHandler, responseCode, response);
        TakeInfo(responseCode, response.cash, response.gachaIds, GameInstance.Gachas);
    }

    protected virtual void ResponseOpenGacha(ResponseContext requestHandler, ResponseCode responseCode, ResponseOpenGachaMessage response)
    {
        ClientGachaActions.ResponseOpenGacha(requestHandler, responseCode, response);
        // The reply may arrive after the list is gone. The shared handler above has run by then,
        // for failures too.
        if (responseCode != ResponseCode.Success || !this.Exists())
            return;
        CashQuestions.Tell(uiRewarding, new(0, 0, 0, response.rewardItems), UITextKeys.UI_GACHA_OPENED);
        Refresh();
    }

    protected override void Fill(UIGacha row, Gacha record, int index)
    {
        // Set ahead of base.Fill, so the row knows its shop while it is being filled.
        row.uiGachas = this;
        base.Fill(row, record, index);
    }
}
