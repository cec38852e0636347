/*
 * Works out which answers a quest dialog gives a player and carries out the chosen one.
 * FindQuestChoices reads the player's quest log for the indices to offer, and AnswerQuest acts on
 * such an index. IsBrought serves AnswerQuest right after an acceptance, when the tasks may be
 * done already.
 */
namespace Torvane;

// A quest is offered, given up or handed in.
public partial class NpcDialog
{
    private List<int> FindQuestChoices(BasePlayerCharacterEntity player, NpcEntity? npc)
    {
        if (!quest.Exists())
            return [];
        var index = player.IndexOfQuest(quest.DataId);
        // A finished quest counts like one never had: it is offered again if CanReceiveQuest
        // agrees.
        if (index < 0 || player.Quests[index].isComplete)
            return quest.CanReceiveQuest(player) ? [QUEST_ACCEPT_MENU_INDEX, QUEST_DECLINE_MENU_INDEX] : [];
        return [player.Quests[index].IsAllTasksDoneAndIsCompletingTarget(player, npc) ? QUEST_COMPLETE_MENU_INDEX : QUEST_ABANDON_MENU_INDEX];
    }

    // Whoever has it with him already needn't come back for that.
    private bool IsBrought(BasePlayerCharacterEntity player) =>
        questCompletedDialog.Exists() && player.IndexOfQuest(quest!.DataId) is >= 0 and var index
        && player.Quests[index].IsAllTasksDoneAndIsCompletingTarget(player, player.NpcAction.Partner);

    private async Task AnswerQuest(BasePlayerCharacterEntity player, byte menuIndex)
    {
        switch (menuIndex)
        {
            case QUEST_ACCEPT_MENU_INDEX:
                player.AcceptQuest(quest!.DataId);
                // IsBrought looks for the quest in the log, so AcceptQuest has to run first.
                await Show(player, questAcceptedDialog ?? (IsBrought(player) ? this : null));
                break;
            case QUEST_DECLINE_MENU_INDEX:
                await Show(player, questDeclinedDialog);
                break;
            case QUEST_ABANDON_MENU_INDEX:
                player.AbandonQuest(quest!.DataId);
                await Show(player, questAbandonedDialog);
                break;
            // Must stand before the plain completion, which hands in at once; here the quest and
            // the next dialog are kept on NpcAction while the player is asked to select.
            case QUEST_COMPLETE_MENU_INDEX when quest!.selectableRewardItems.Length > 0:
                player.NpcAction.CompletingQuest = quest;
                player.NpcAction.NpcDialogAfterSelectRewardItem = GetValidatedDialogOrNull(questCompletedDialog, player);
                player.NpcAction.CallOwnerShowQuestRewardItemSelection(quest.DataId);
                break;
            // CompleteQuest runs as part of the match: if it returns false, no case applies and no
            // dialog is shown.
            case QUEST_COMPLETE_MENU_INDEX when player.CompleteQuest(quest!.DataId, 0):
                await Show(player, questCompletedDialog);
                break;
        }
    }
}
