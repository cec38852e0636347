namespace Torvane;

// What the server answers is shown, and the player waits for it before a picture that says so.
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>Somebody of the guild waited for help when the player arrived.</summary>
    public bool HasGuildWaiting { get; set; }

    public void CallServerGetRequestItemFromGuild(int requestId)
    {
        if (GuildId != 0)
            AskServer(() => serverGetRequestItemFromGuild.Send(this, requestId)).Forget();
    }

    protected virtual void ResponseGetRequestItemFromGuild(string error, int requestId)
    {
        HearAnswer();
        if (error.Length == 0)
            RemoveHelpData(requestId);
        ClientGuildActions.OnGetRequestItemFromGuild?.Invoke(error, requestId);
    }

    protected virtual void ResponseHelpRegisterSucceed(GuildRequestHelpData helpData)
    {
        HearAnswer();
        AddHelpData(helpData);
        ClientGuildActions.OnUpdateHelpData?.Invoke(helpData);
    }

    protected virtual void ClientReceiveHelpData(
        GuildRequestHelpData[] requests, bool hasRequestHelp, byte requestItemForceFulfilledCount, byte receivedHelpRewardCount)
    {
        SetRequestHelpData(requests);
        (this.requestItemForceFulfilledCount, this.receivedHelpRewardCount) = (requestItemForceFulfilledCount, receivedHelpRewardCount);
        HasGuildWaiting = hasRequestHelp;
        // Panels may be there already, or come later and look for themselves.
        ClientGuildActions.OnUpdateUnfulfillRequestHelp?.Invoke(requests);
        if (hasRequestHelp)
            ClientGuildActions.NotifyGuildMemberRequestHelp();
    }

    protected virtual void ClientUpdateUnfulfillRequest(GuildRequestHelpData[] requests)
    {
        SetRequestHelpData(requests);
        ClientGuildActions.OnUpdateUnfulfillRequestHelp?.Invoke(requests);
    }

    protected virtual void ClientUpdateItemDailyRequest(byte requestItemForceFulfilledCount, byte receivedHelpRewardCount)
    {
        (this.requestItemForceFulfilledCount, this.receivedHelpRewardCount) = (requestItemForceFulfilledCount, receivedHelpRewardCount);
        ClientGuildActions.OnUpdateItemDailyRequest?.Invoke();
    }
}
