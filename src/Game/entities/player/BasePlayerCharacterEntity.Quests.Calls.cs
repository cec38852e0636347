using Engine.Net;

namespace Torvane;

// What the owner asks about quests, and what the server lets him have. He sees the outcome in his list.
public abstract partial class BasePlayerCharacterEntity
{
    private static readonly RemoteCall<BasePlayerCharacterEntity, int> serverAddQuest =
        new(Sender.IsPlayer, (player, questDataId) => player.ServerAddQuest(questDataId));

    private static readonly RemoteCall<BasePlayerCharacterEntity, int> serverAbandonQuest =
        new(Sender.IsPlayer, (player, questDataId) => player.AbandonQuest(questDataId));

    private static readonly RemoteCall<BasePlayerCharacterEntity, int, bool> serverChangeQuestTracking =
        new(Sender.IsPlayer, (player, questDataId, isTracking) => player.ServerChangeQuestTracking(questDataId, isTracking));

    private static readonly RemoteCall<BasePlayerCharacterEntity, int, byte> serverCompleteQuest =
        new(Sender.IsPlayer, (player, questDataId, selectedRewardIndex) => player.CompleteQuestRpc(questDataId, selectedRewardIndex));

    public bool CallServerAddQuest(int questDataId)
    {
        serverAddQuest.Send(this, questDataId);
        return true;
    }

    public bool CallServerAbandonQuest(int questDataId)
    {
        serverAbandonQuest.Send(this, questDataId);
        return true;
    }

    public bool CallServerChangeQuestTracking(int questDataId, bool isTracking)
    {
        serverChangeQuestTracking.Send(this, questDataId, isTracking);
        return true;
    }

    public bool CallServerCompleteQuest(int questDataId, byte selectedRewardIndex)
    {
        serverCompleteQuest.Send(this, questDataId, selectedRewardIndex);
        return true;
    }

    /// <summary>A quest that is asked for again goes on as it stands: a fresh one would lose what was done.</summary>
    protected virtual void ServerAddQuest(int questDataId)
    {
        if (!GameInstance.Quests.TryGetValue(questDataId, out var quest) || !quest.CanReceiveQuest(this))
            return;
        var index = this.IndexOfQuest(questDataId);
        if (index < 0 || Quests[index].isComplete)
            AcceptQuest(questDataId);
    }

    protected virtual void ServerChangeQuestTracking(int questDataId, bool isTracking) => ChangeQuestTracking(questDataId, isTracking);

    /// <summary>What ends with a talk is handed in there, not from afar.</summary>
    public virtual void CompleteQuestRpc(int questDataId, byte selectedRewardIndex)
    {
        var index = this.IndexOfQuest(questDataId);
        if (index >= 0 && Quests[index].IsAllTasksDoneAndIsCompletingTarget(this, NpcAction.Partner))
            CompleteQuest(questDataId, selectedRewardIndex);
    }
}
