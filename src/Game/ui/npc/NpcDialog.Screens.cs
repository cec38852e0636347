/*
 * Fills the conversation window for one dialog and names its answers. Render hides the parts left
 * from before, raises the event of this kind of dialog and opens the part that belongs to it, then
 * waits for the choices that the player has. Describe turns each choice into an action with words,
 * an icon and flags, and the menu list makes an entry of each. Since the choices are awaited, the
 * window may have moved on by the time they arrive.
 */
using Engine.Pictures;

namespace Torvane;

// How each kind of dialog fills the window.
public partial class NpcDialog
{
    /// <summary>
    /// Does not wait for the answers: the caller may go on before the menu is filled.
    /// </summary>
    public override void RenderUI(UINpcDialog uiNpcDialog) => Render(uiNpcDialog).Forget();

    public override void UnrenderUI(UINpcDialog uiNpcDialog)
    {
        uiNpcDialog.uiMenuRoot?.SetActive(false);
        uiNpcDialog.uiSellItemRoot?.SetActive(false);
        uiNpcDialog.uiSellItemDialog?.Hide();
        uiNpcDialog.uiCharacterQuest?.Hide();
        uiNpcDialog.uiCraftItem?.Hide();
        uiNpcDialog.uiConfirmRequirement?.Hide();
    }

    private async Task Render(UINpcDialog ui)
    {
        if (GameInstance.PlayingCharacterEntity is not { } player)
            return;
        // The window may still show the part of the dialog before, so all are hidden first and
        // ShowParts opens at most one of them.
        ui.uiSellItemRoot?.SetActive(false);
        ui.uiSellItemDialog?.Hide();
        ui.uiCharacterQuest?.Hide();
        ui.uiCraftItem?.Hide();
        ui.uiConfirmRequirement?.Hide();
        Tell(ui);
        ShowParts(ui, player);
        // Whoever was greeted goes before the current target; if neither is an NPC this is null,
        // and FindChoices gets it so.
        var npc = player.NpcAction.Greeted ?? player.GetTargetEntity() as NpcEntity;
        // A quest or a recipe that the window has no view for gets no answers, which also hides
        // the menu below.
        var choices = type == NpcDialogType.Quest && ui.uiCharacterQuest is null || type == NpcDialogType.CraftItem && ui.uiCraftItem is null
            ? []
            : await FindChoices(player, npc);
        // While the choices were awaited, the window may have been destroyed or given another
        // dialog. Going on would put old answers under new words.
        if (!ui.Exists() || ui.Data != this)
            return;
        ui.uiMenuRoot?.SetActive(choices.Count > 0);
        var answers = choices.ConvertAll(choice => Describe(ui, choice));
        // RewardKey numbers the rewards from 1, so the answers start after them: with three
        // rewards the answer at index 0 gets 4. Without an answer that is paid by choice this is
        // 0, and the first gets 1.
        var rewards = answers.Find(answer => answer.paidByChoice is not null).paidByChoice?.selectableRewardItems.Length ?? 0; // they have the first numbers
        ui.CacheMenuList.Generate(answers, (index, action, made) =>
        {
            if (made?.Get<UINpcDialogMenu>() is not { } entry)
                return;
            entry.uiNpcDialog = ui;
            // A farewell and a no are the last, after few or many.
            entry.Number = action.isLeaving ? 0 : rewards + index + 1;
            entry.ShowData(action);
        });
    }

    private void Tell(UINpcDialog ui)
    {
        // Kinds without an event of their own give null, and nothing is raised.
        var happening = type switch
        {
            NpcDialogType.Normal => ui.onSwitchToNormalDialog,
            NpcDialogType.Quest => ui.onSwitchToQuestDialog,
            NpcDialogType.Shop => ui.onSwitchToSellItemDialog,
            NpcDialogType.CraftItem => ui.onSwitchToCraftItemDialog,
            NpcDialogType.SaveRespawnPoint => ui.onSwitchToSaveRespawnPointDialog,
            NpcDialogType.Warp => ui.onSwitchToWarpDialog,
            NpcDialogType.RefineItem => ui.onSwitchToRefineItemDialog,
            NpcDialogType.PlayerStorage => ui.onSwitchToPlayerStorageDialog,
            NpcDialogType.GuildStorage => ui.onSwitchToGuildStorageDialog,
            NpcDialogType.DismantleItem => ui.onSwitchToDismantleItemDialog,
            NpcDialogType.RepairItem => ui.onSwitchToRepairItemDialog,
            _ => null,
        };
        happening?.Invoke();
    }

    private void ShowParts(UINpcDialog ui, BasePlayerCharacterEntity player)
    {
        switch (type)
        {
            case NpcDialogType.Shop:
                ui.uiSellItemRoot?.SetActive(true);
                // Emptied before the list is generated, because each entry made below is added to
                // the selection again.
                ui.CacheSellItemSelectionManager.Clear();
                ui.CacheSellItemList.Generate(sellItems, (index, offer, made) =>
                {
                    if (made?.Get<UINpcSellItem>() is not { } entry)
                        return;
                    entry.Setup(offer, index);
                    entry.Show();
                    ui.CacheSellItemSelectionManager.Add(entry);
                });
                break;
            case NpcDialogType.CraftItem when ui.uiCraftItem is { } view:
                if (itemCraft.CraftingItem.Exists())
                    view.Setup(CrafterType.Npc, null, itemCraft);
                view.Show();
                break;
            case NpcDialogType.Quest when ui.uiCharacterQuest is { } view:
                if (quest.Exists())
                {
                    view.listener = player.NpcAction.Greeted;
                    // A negative index means that the player does not have this quest yet. The
                    // view then gets a fresh record made from the quest, together with that
                    // negative index; otherwise it gets the player's own record.
                    var index = player.IndexOfQuest(quest.DataId);
                    view.Setup(index < 0 ? CharacterQuest.Create(quest) : player.Quests[index], player, index);
                }
                view.Show();
                break;
            // Applies only if there are conditions to show; without them the part stays hidden, as
            // Render left it.
            case NpcDialogType.SaveRespawnPoint or NpcDialogType.Warp when ui.uiConfirmRequirement is { } view && confirmRequirement.HasConfirmConditions():
                view.ShowData(confirmRequirement);
                break;
        }
    }

    /// <summary>
    /// In a normal dialog the choice is an index into menus; in the others it is one of the menu
    /// constants. The arms of the switch are tried from the top, so the one for a brought word must
    /// stay before the plain one for completing a quest. The last arm takes every pair that is
    /// left, so a new kind of dialog needs its own arms before it, or it gets the words for
    /// cancelling a repair.
    /// </summary>
    private UINpcDialogMenuAction Describe(UINpcDialog ui, int choice)
    {
        if (type == NpcDialogType.Normal)
        {
            // A menu that leads to no dialog, or to one of another class, counts as leading to a
            // normal one.
            return new()
            {
                title = menus[choice].Title,
                icon = menus[choice].icon,
                menuIndex = choice,
                leadsTo = (menus[choice].dialog as NpcDialog)?.type ?? NpcDialogType.Normal,
                isLeaving = menus[choice].isCloseMenu,
            };
        }
        (string, Sprite?) answer = (type, choice) switch
        {
            (NpcDialogType.Quest, QUEST_ACCEPT_MENU_INDEX) => (ui.MessageQuestAccept, ui.questAcceptIcon),
            (NpcDialogType.Quest, QUEST_DECLINE_MENU_INDEX) => (ui.MessageQuestDecline, ui.questDeclineIcon),
            (NpcDialogType.Quest, QUEST_ABANDON_MENU_INDEX) => (ui.MessageQuestAbandon, ui.questAbandonIcon),
            (NpcDialogType.Quest, QUEST_COMPLETE_MENU_INDEX) when broughtWord.Length > 0 => (SpokenText.Get(null, broughtWord), ui.questCompleteIcon),
            (NpcDialogType.Quest, QUEST_COMPLETE_MENU_INDEX) => (ui.MessageQuestComplete, ui.questCompleteIcon),
            (NpcDialogType.CraftItem, CONFIRM_MENU_INDEX) => (ui.MessageCraftItemConfirm, ui.craftConfirmIcon),
            (NpcDialogType.CraftItem, _) => (ui.MessageCraftItemCancel, ui.craftCancelIcon),
            (NpcDialogType.SaveRespawnPoint, CONFIRM_MENU_INDEX) => (ui.MessageSaveRespawnPointConfirm, ui.saveRespawnPointConfirmIcon),
            (NpcDialogType.SaveRespawnPoint, _) => (ui.MessageSaveRespawnPointCancel, ui.saveRespawnPointCancelIcon),
            (NpcDialogType.Warp, CONFIRM_MENU_INDEX) => (ui.MessageWarpConfirm, ui.warpConfirmIcon),
            (NpcDialogType.Warp, _) => (ui.MessageWarpCancel, ui.warpCancelIcon),
            (NpcDialogType.RefineItem, CONFIRM_MENU_INDEX) => (ui.MessageRefineItemConfirm, ui.refineItemConfirmIcon),
            (NpcDialogType.RefineItem, _) => (ui.MessageRefineItemCancel, ui.refineItemCancelIcon),
            (NpcDialogType.PlayerStorage, CONFIRM_MENU_INDEX) => (ui.MessagePlayerStorageConfirm, ui.playerStorageConfirmIcon),
            (NpcDialogType.PlayerStorage, _) => (ui.MessagePlayerStorageCancel, ui.playerStorageCancelIcon),
            (NpcDialogType.GuildStorage, CONFIRM_MENU_INDEX) => (ui.MessageGuildStorageConfirm, ui.guildStorageConfirmIcon),
            (NpcDialogType.GuildStorage, _) => (ui.MessageGuildStorageCancel, ui.guildStorageCancelIcon),
            (NpcDialogType.DismantleItem, CONFIRM_MENU_INDEX) => (ui.MessageDismantleItemConfirm, ui.dismantleItemConfirmIcon),
            (NpcDialogType.DismantleItem, _) => (ui.MessageDismantleItemCancel, ui.dismantleItemCancelIcon),
            (NpcDialogType.RepairItem, CONFIRM_MENU_INDEX) => (ui.MessageRepairItemConfirm, ui.repairItemConfirmIcon),
            _ => (ui.MessageRepairItemCancel, ui.repairItemCancelIcon),
        };
        // In a quest only declining leaves; elsewhere everything except confirming does.
        var isLeaving = type == NpcDialogType.Quest ? choice == QUEST_DECLINE_MENU_INDEX : choice != CONFIRM_MENU_INDEX;
        // Abandoning a quest does not count as leaving, so it keeps a number of its own, but it is
        // not a main answer either.
        var isGivingUp = type == NpcDialogType.Quest && choice == QUEST_ABANDON_MENU_INDEX;
        // Completing is paid by choice only if the quest has rewards to select from. The quest
        // must be set whenever this choice is offered.
        var isPaidByChoice = type == NpcDialogType.Quest && choice == QUEST_COMPLETE_MENU_INDEX && quest!.selectableRewardItems.Length > 0;
        return new()
        {
            title = answer.Item1,
            icon = answer.Item2,
            menuIndex = choice,
            leadsTo = type,
            isMain = !isLeaving && !isGivingUp,
            offer = type != NpcDialogType.Quest && !isLeaving ? this : null,
            isLeaving = isLeaving,
            paidByChoice = isPaidByChoice ? quest : null,
        };
    }
}
