namespace Torvane;

/// <summary>What comes of the requests. Nothing in them is trusted.</summary>
public partial class PlayerCharacterDuelingComponent
{
    protected virtual void ServerSendDuelingRequest(uint objectId)
    {
        // Two who ask each other have agreed.
        Prefer(objectId);
        if (DuelingCharacter?.ObjectId == objectId)
            ServerAcceptDuelingRequest();
        else
            Tell(Challenge(objectId));
    }

    protected virtual void ServerAcceptDuelingRequest()
    {
        // It began while the answer was on its way.
        if (IsDueling)
            return;
        if (DuelingCharacter is not { } challenger)
        {
            Tell(UITextKeys.UI_ERROR_CANNOT_ACCEPT_DUELING_REQUEST);
            return;
        }
        DuelingCharacter = null;
        challenger.CallOwnerIsAnswered(QuestionKind.Duel, Entity.CharacterName);
        var message = FindObstacle(this);
        if (message == UITextKeys.NONE)
            message = FindObstacle(challenger.Dueling);
        if (message == UITextKeys.NONE && !IsInReach(challenger.ObjectId))
            message = UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR;
        if (message != UITextKeys.NONE)
        {
            Tell(message);
            challenger.Dueling.Tell(UITextKeys.UI_ERROR_CANNOT_ACCEPT_DUELING_REQUEST);
            return;
        }
        TurnDownOthers(challenger);
        challenger.Dueling.TurnDownOthers(Entity);
        MakeRoom(challenger);
        var (countDown, duration) = (CurrentGameInstance.duelingCountDownDuration, CurrentGameInstance.duelingDuration);
        (DuelingCharacter, challenger.Dueling.DuelingCharacter) = (challenger, Entity);
        StartDueling(countDown, duration);
        challenger.Dueling.StartDueling(countDown, duration);
        challenger.Dueling.CallOwnerAcceptedDuelingRequest(ObjectId, countDown, duration);
        CallOwnerAcceptedDuelingRequest(challenger.ObjectId, countDown, duration);
    }

    // Each client sees the other one where he was a moment ago, and would find other places.
    private void MakeRoom(BasePlayerCharacterEntity challenger)
    {
        foreach (var rider in (ReadOnlySpan<BasePlayerCharacterEntity>)[Entity, challenger])
        {
            if (rider.PassengingVehicleEntity.Exists())
                rider.ExitVehicle();
        }
        var room = RoomForTwo.Find(challenger.EntityTransform.Position, Entity.EntityTransform.Position);
        challenger.Dueling.CallOwnerTakePlace(room.First);
        CallOwnerTakePlace(room.Second);
    }

    protected virtual void ServerDeclineDuelingRequest()
    {
        if (IsDueling || DuelingCharacter is not { } challenger)
            return;
        DuelingCharacter = null;
        challenger.CallOwnerIsAnswered(QuestionKind.Duel, Entity.CharacterName);
        challenger.Dueling.Tell(UITextKeys.UI_ERROR_DUELING_REQUEST_DECLINED);
    }

    private UITextKeys Challenge(uint objectId)
    {
        if (FindObstacle(this) is var mine and not UITextKeys.NONE)
            return mine;
        if (!Entity.TryReach(objectId, out BasePlayerCharacterEntity? other, CallingDistance) || other == Entity)
            return UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR;
        if (FindObstacle(other.Dueling) is var its and not UITextKeys.NONE)
            return its;
        if (other.Dueling.IsWaitingForAnswer)
            return UITextKeys.UI_ERROR_CHARACTER_IS_DUELING;
        other.Dueling.BeChallengedBy(Entity);
        return UITextKeys.NONE;
    }

    private static UITextKeys FindObstacle(PlayerCharacterDuelingComponent duelist)
    {
        if (duelist.DisableDueling)
            return UITextKeys.UI_ERROR_FEATURE_IS_DISABLED;
        if (duelist.IsDueling)
            return UITextKeys.UI_ERROR_CHARACTER_IS_DUELING;
        if (duelist.Entity.IsDealing)
            return UITextKeys.UI_ERROR_CHARACTER_IS_DEALING;
        if (duelist.Entity.IsWarping)
            return UITextKeys.UI_ERROR_NOT_ALLOWED;
        return duelist.Entity.IsInSafeArea ? UITextKeys.UI_ERROR_CHARACTER_IS_IN_SAFE_AREA : UITextKeys.NONE;
    }

    private void Tell(UITextKeys message)
    {
        if (message != UITextKeys.NONE)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, message);
    }
}
