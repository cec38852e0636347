/*
 * Answers which quests a character offers, has under way or can close for a player. FindQuests
 * walks the dialogs from StartDialog and collects quest ids; the public questions then compare
 * these with the player's unfinished quests. Nothing is cached, so each question walks the dialogs
 * anew with the menu conditions as they are then.
 */
namespace Torvane;

// Which quests somebody has to do with, found by walking through everything he can say to this player.
public partial class NpcEntity
{
    /// <summary>
    /// Walks depth first and adds to questIds, which the caller owns. Pass null for foundDialogs at
    /// the start; the recursion then shares one list. Ids are collected whether or not the player
    /// may take the quest.
    /// </summary>
    public async Task FindQuestFromDialog(
        IPlayerCharacterData playerCharacter, HashSet<int> questIds, BaseNpcDialog? baseDialog, List<BaseNpcDialog>? foundDialogs)
    {
        foundDialogs ??= [];
        if (baseDialog is not NpcDialog dialog || !dialog.Exists() || foundDialogs.Contains(dialog))
            return;
        // Noted before going deeper, so that dialogs leading back to each other, such as A to B to
        // A, end the walk instead of recursing forever.
        foundDialogs.Add(dialog);
        if (dialog.type == NpcDialogType.Normal)
        {
            foreach (var menu in dialog.menus)
            {
                // A menu whose conditions this player fails hides whatever quests lie behind it.
                if (!menu.isCloseMenu && await menu.IsPassConditions(playerCharacter))
                    await FindQuestFromDialog(playerCharacter, questIds, menu.dialog, foundDialogs);
            }
            return;
        }
        // A quest dialog without a quest adds nothing, but its follow-ups are still walked.
        if (dialog.type == NpcDialogType.Quest && dialog.quest.Exists())
            questIds.Add(dialog.quest.DataId);
        foreach (var next in FindFollowUps(dialog))
            await FindQuestFromDialog(playerCharacter, questIds, next, foundDialogs);
    }

    public async Task<bool> HaveNewQuests(IPlayerCharacterData? playerCharacter) => await FindNewQuest(playerCharacter) is not null;

    /// <summary>Of all that he has for the player, what leads that one farthest.</summary>
    public async Task<Quest?> FindNewQuest(IPlayerCharacterData? playerCharacter)
    {
        if (!playerCharacter.Exists())
            return null;
        var ids = await FindQuests(playerCharacter);
        // Finished quests aren't taken out here; CanReceiveQuest decides whether they can be had
        // again.
        ids.ExceptWith(OngoingQuests(playerCharacter).Select(entry => entry.dataId));
        // Ids that GameInstance.Quests doesn't know become null and drop out at the filter. With
        // nothing left, MaxBy returns null.
        return ids.Select(id => GameInstance.Quests.GetValueOrDefault(id))
            .Where(quest => quest?.CanReceiveQuest(playerCharacter) == true)
            .MaxBy(quest => quest!.Lead);
    }

    /// <summary>
    /// True if the player still has to talk to this character for a task, even when the quest isn't
    /// in his dialogs, or if an unfinished quest is found there.
    /// </summary>
    public async Task<bool> HaveInProgressQuests(IPlayerCharacterData? playerCharacter)
    {
        if (!playerCharacter.Exists())
            return false;
        var ids = await FindQuests(playerCharacter);
        var isKnown = false;
        foreach (var entry in OngoingQuests(playerCharacter))
        {
            // Talks that complete the quest are left to HaveTasksDoneQuests.
            if (entry.GetQuest()!.HaveToTalkToNpc(playerCharacter, this, out var taskIndex, out _, out var completeAfterTalked)
                && !completeAfterTalked && !entry.CompletedTasks.Contains(taskIndex))
                return true;
            isKnown |= ids.Contains(entry.dataId);
        }
        return isKnown;
    }

    /// <summary>
    /// Counts a quest whose tasks are all done and which is completed here, provided that talking
    /// completes it or his dialogs contain it.
    /// </summary>
    public async Task<bool> HaveTasksDoneQuests(IPlayerCharacterData? playerCharacter)
    {
        if (!playerCharacter.Exists())
            return false;
        var ids = await FindQuests(playerCharacter);
        var isKnown = false;
        foreach (var entry in OngoingQuests(playerCharacter))
        {
            if (!entry.IsAllTasksDoneAndIsCompletingTarget(playerCharacter, this))
                continue;
            if (entry.GetQuest()!.HaveToTalkToNpc(playerCharacter, this, out _, out _, out var completeAfterTalked) && completeAfterTalked)
                return true;
            isKnown |= ids.Contains(entry.dataId);
        }
        return isKnown;
    }

    /// <summary>
    /// The filter on GetQuest is what permits the callers' GetQuest()!. It runs when enumerated, so
    /// callers see the quests as they are after their awaited walk.
    /// </summary>
    private static IEnumerable<CharacterQuest> OngoingQuests(IPlayerCharacterData player) =>
        player.Quests.Where(entry => !entry.isComplete && entry.GetQuest().Exists());

    /// <summary>
    /// Where a dialog that isn't Normal can lead. Entries may be null, which the walk skips; a new
    /// dialog type must be listed here or quests behind it stay unseen.
    /// </summary>
    private static BaseNpcDialog?[] FindFollowUps(NpcDialog dialog) => dialog.type switch
    {
        NpcDialogType.Quest => [dialog.questAcceptedDialog, dialog.questDeclinedDialog, dialog.questAbandonedDialog, dialog.questCompletedDialog],
        NpcDialogType.CraftItem => [dialog.craftNotMeetRequirementsDialog, dialog.craftDoneDialog, dialog.craftCancelDialog],
        NpcDialogType.SaveRespawnPoint => [dialog.saveRespawnConfirmDialog, dialog.saveRespawnCancelDialog],
        NpcDialogType.Warp => [dialog.warpCancelDialog],
        NpcDialogType.RefineItem => [dialog.refineItemCancelDialog],
        NpcDialogType.PlayerStorage or NpcDialogType.GuildStorage => [dialog.storageCancelDialog],
        NpcDialogType.DismantleItem => [dialog.dismantleItemCancelDialog],
        NpcDialogType.RepairItem => [dialog.repairItemCancelDialog],
        _ => [],
    };

    private async Task<HashSet<int>> FindQuests(IPlayerCharacterData player)
    {
        HashSet<int> ids = [];
        await FindQuestFromDialog(player, ids, StartDialog, null);
        return ids;
    }
}
