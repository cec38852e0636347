/*
 * Carries the owner's wishes about his house to the server and the answers back. The CallServer
 * methods send through static RemoteCalls, whose lambdas run the matching method on the same
 * player at the other end. Answers come through the calls with CallTarget.Owner. KeepHomeData
 * takes the state of the building work out of such an answer and puts it into the properties.
 */
using Engine.Net;

namespace Torvane;

// The player's house: what he asks for, and what the server tells him of it.
public abstract partial class BasePlayerCharacterEntity
{
    private static readonly RemoteCall<BasePlayerCharacterEntity, bool> serverPlayerActivateHomeSystem =
        new(Sender.IsAlive, (player, quickActivate) => player.ServerPlayerActivateHomeSystem(quickActivate)) { Refused = RefuseToBuild };

    private static readonly RemoteCall<BasePlayerCharacterEntity, int, bool> serverPlayerUpgradeHomeSkill =
        new(Sender.IsAlive, (player, skillDataId, quickUpgrade) => player.ServerPlayerUpgradeHomeSkill(skillDataId, quickUpgrade)) { Refused = RefuseToBuild };

    /// <summary>
    /// Asks for other things than the two calls above: the sender must pass IsPlayer, not IsAlive,
    /// and no Refused handler is set.
    /// </summary>
    private static readonly RemoteCall<BasePlayerCharacterEntity> serverPlayerBuildRoomCompleted =
        new(Sender.IsPlayer, player => player.ServerPlayerBuildRoomCompleted());

    private static readonly RemoteCall<BasePlayerCharacterEntity, int, ItemDataIdAmounts> serverPlayerExchangeCurrency =
        new(Sender.CanMoveItem, (player, currencyDataId, itemAmounts) => player.ServerPlayerExchangeCurrency(currencyDataId, itemAmounts));

    private static readonly RemoteCall<BasePlayerCharacterEntity, UpdateBuildHomeResp> responseBuildHomeUpdate =
        new(CallTarget.Owner, (player, response) => player.ResponseBuildHomeUpdate(response));

    private static readonly RemoteCall<BasePlayerCharacterEntity, UpdateBuildHomeResp> clientRecieveHomeData =
        new(CallTarget.Owner, (player, response) => player.ClientRecieveHomeData(response));

    private static readonly RemoteCall<BasePlayerCharacterEntity, bool, int> responseBuildRoomCompleted =
        new(CallTarget.Owner, (player, success, roomId) => player.ResponseBuildRoomCompleted(success, roomId));

    /// <summary>The house or the room that is being built; 0 if none is.</summary>
    public int BuildRoomId { get; protected set; }

    /// <summary>When it will be done, in ticks of the event clock.</summary>
    public long BuildCompletedTime { get; protected set; }

    public long LastClaimTime { get; protected set; }

    public void CallServerToActivateHomeSystem(bool quickActivate)
    {
        // Without house data the wish is dropped silently.
        if (GameInstance.HouseData is not { } house)
            return;
        var price = house.GetBuildCash(0);
        // The cash price matters only for the quick way: at a price of 300, 250 UserCash sends
        // nothing and 300 does, while a price of 0 is never sent as quick. The ordinary way asks
        // CanLevelUp for level 0 instead. Only the flag travels, not the price.
        if (quickActivate ? price > 0 && UserCash >= price : house.CanLevelUp(this, 0, out _))
            serverPlayerActivateHomeSystem.Send(this, quickActivate);
    }

    public void CallServerUpgradeHomeSkill(int skillDataId, bool quickUpgrade) => serverPlayerUpgradeHomeSkill.Send(this, skillDataId, quickUpgrade);

    public void CallServerBuildRoomCompleted() => serverPlayerBuildRoomCompleted.Send(this);

    public void CallServerExchangeCurrency(int currencyDataId, ItemDataIdAmounts itemAmounts)
    {
        // True means that nothing is sent now. The delegate repeats the whole method with the same
        // arguments, so a postponed call meets this question again when it is run.
        if (!BasePlayerCharacterController.Postpones(this, () => CallServerExchangeCurrency(currencyDataId, itemAmounts)))
            serverPlayerExchangeCurrency.Send(this, currencyDataId, itemAmounts);
    }

    /// <summary>
    /// All three are taken from one response, so that the room and its completion time belong
    /// together.
    /// </summary>
    private void KeepHomeData(UpdateBuildHomeResp home) =>
        (BuildRoomId, BuildCompletedTime, LastClaimTime) = (home.RoomId, home.CompletedTime, home.LastClaimTime);
}
