/*
 * Carries duel requests from client to server and duel news from server to client. CallServer
 * methods send a challenge or an answer to one. CallOwner methods report a challenge, the start
 * with its two durations, the place to take and the end to the owning player. On arrival, the
 * handlers for start and end update the duel on the client, leaving starting and stopping out
 * where the process is also the server, and then raise their events.
 */
using Engine.Net;

namespace Torvane;

// What the player asks of the server, and what the server tells him.
public partial class PlayerCharacterDuelingComponent
{
    private static readonly RemoteCall<PlayerCharacterDuelingComponent, uint> serverSendDuelingRequest =
        new(Sender.IsPlayer, (dueling, objectId) => dueling.ServerSendDuelingRequest(objectId));

    private static readonly RemoteCall<PlayerCharacterDuelingComponent> serverAcceptDuelingRequest =
        new(Sender.IsPlayer, dueling => dueling.ServerAcceptDuelingRequest());

    private static readonly RemoteCall<PlayerCharacterDuelingComponent> serverDeclineDuelingRequest =
        new(Sender.IsPlayer, dueling => dueling.ServerDeclineDuelingRequest());

    private static readonly RemoteCall<PlayerCharacterDuelingComponent, uint> targetReceiveDuelingRequest =
        new(CallTarget.Owner, (dueling, objectId) => dueling.TargetReceiveDuelingRequest(objectId));

    private static readonly RemoteCall<PlayerCharacterDuelingComponent, uint, float, float> targetAcceptedDuelingRequest = new(
        CallTarget.Owner,
        (dueling, objectId, countDownDuration, duelDuration) => dueling.TargetAcceptedDuelingRequest(objectId, countDownDuration, duelDuration));

    private static readonly RemoteCall<PlayerCharacterDuelingComponent, Vector3> targetTakePlace =
        new(CallTarget.Owner, (dueling, place) => dueling.Place = place);

    private static readonly RemoteCall<PlayerCharacterDuelingComponent, uint, bool, int> targetEndDueling =
        new(CallTarget.Owner, (dueling, loserObjectId, getsUp, interrupter) => dueling.TargetEndDueling(loserObjectId, getsUp, interrupter));

    public bool CallServerSendDuelingRequest(uint objectId)
    {
        // Saves the trip when duels are off; the player gets the message from his own client.
        if (DisableDueling)
        {
            ClientGenericActions.ClientReceiveGameMessage(UITextKeys.UI_ERROR_FEATURE_IS_DISABLED);
            return false;
        }
        serverSendDuelingRequest.Send(this, objectId);
        return true;
    }

    public bool CallServerAcceptDuelingRequest()
    {
        serverAcceptDuelingRequest.Send(this);
        return true;
    }

    public bool CallServerDeclineDuelingRequest()
    {
        serverDeclineDuelingRequest.Send(this);
        return true;
    }

    public bool CallOwnerReceiveDuelingRequest(uint objectId)
    {
        targetReceiveDuelingRequest.Send(this, objectId);
        return true;
    }

    public bool CallOwnerAcceptedDuelingRequest(uint objectId, float countDownDuration, float duelDuration)
    {
        targetAcceptedDuelingRequest.Send(this, objectId, countDownDuration, duelDuration);
        return true;
    }

    /// <summary>
    /// Sets the place here as well as on the owner, so both hold the same value.
    /// </summary>
    private void CallOwnerTakePlace(Vector3 place)
    {
        Place = place;
        targetTakePlace.Send(this, place);
    }

    /// <summary>Also during the count-down: the client would go on counting.</summary>
    public bool CallOwnerEndDueling(uint loserObjectId)
    {
        // Has to be called while IsDueling still holds; otherwise nothing is sent and the client
        // hears nothing of the end from here.
        if (!IsDueling)
            return false;
        targetEndDueling.Send(this, loserObjectId, _getsUp, Interrupter);
        return true;
    }

    protected void TargetReceiveDuelingRequest(uint objectId)
    {
        if (CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out BasePlayerCharacterEntity? challenger))
            onRequestDueling?.Invoke(challenger);
    }

    protected void TargetAcceptedDuelingRequest(uint objectId, float countDownDuration, float duelDuration)
    {
        if (!CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out BasePlayerCharacterEntity? opponent))
            return;
        // The server keeps its own duel state, so a host leaves it untouched. A client sets up
        // both duelists, linking them to each other and clearing old data before each start.
        if (!IsServer)
        {
            (DuelingCharacter, opponent.Dueling.DuelingCharacter) = (opponent, Entity);
            opponent.Dueling.ClearDuelingData();
            opponent.Dueling.StartDueling(countDownDuration, duelDuration);
            ClearDuelingData();
            StartDueling(countDownDuration, duelDuration);
        }
        onStartDueling?.Invoke(opponent, countDownDuration, duelDuration);
    }

    /// <summary>
    /// An id of 0 means a draw. For a player with id 7, loser 0 gives IsDraw, 7 gives neither flag,
    /// and 9 gives HasWon. The flags rest on the ids alone, so they hold even if the loser can't be
    /// found and the event gets null.
    /// </summary>
    protected void TargetEndDueling(uint loserObjectId, bool getsUp, int interrupter)
    {
        // Who loses by leaving may be gone from the world already.
        var loser = new[] { Entity, DuelingCharacter }.FirstOrDefault(duelist => loserObjectId != 0 && duelist?.ObjectId == loserObjectId);
        (IsDraw, HasWon, Interrupter) = (loserObjectId == 0, loserObjectId != 0 && loserObjectId != ObjectId, interrupter);
        // The time of defeat and getsUp are stored if this player lost; a winner or a draw leaves
        // both fields as they were.
        if (loser == Entity)
            (LostAt, _getsUp) = (Time.UnscaledNow, getsUp);
        if (!IsServer)
            StopDueling();
        onEndDueling?.Invoke(loser);
    }
}
