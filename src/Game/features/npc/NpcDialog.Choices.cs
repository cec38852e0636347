/*
 * Decides which answers a dialog offers and carries out the one chosen. FindChoices returns the
 * numbers of the answers, and GoToNextDialog later takes one of them as menuIndex. A normal dialog
 * moves on to the dialog of the chosen menu, a quest goes to AnswerQuest, and the other types know
 * just confirm and cancel. Confirm does the deed and CancelDialog names the way back. Dialogs are
 * opened through Show, which validates them first.
 */
namespace Torvane;

// What the player can answer, and what comes of it.
public partial class NpcDialog
{
    /// <summary>The same list is shown to the player and asked by the server: nobody can answer what wasn't offered.</summary>
    public async Task<List<int>> FindChoices(BasePlayerCharacterEntity player, NpcEntity? npc)
    {
        switch (type)
        {
            case NpcDialogType.Normal:
                List<int> offered = [];
                // The numbers are positions in menus, not in the shortened list: if the second of
                // three fails, the result is 0 and 2. GoToNextDialog uses them as an index into
                // menus.
                for (var i = 0; i < menus.Length; i++)
                {
                    if (await menus[i].IsPassConditions(player))
                        offered.Add(i);
                }
                return offered;
            case NpcDialogType.Quest:
                return FindQuestChoices(player, npc);
            case NpcDialogType.Shop:
            // With nothing to craft there is nothing to confirm. With an item the type falls
            // through to the default, which offers confirm and cancel.
            case NpcDialogType.CraftItem when !itemCraft.CraftingItem.Exists():
                return [];
            default:
                return Enum.IsDefined(type) ? [CONFIRM_MENU_INDEX, CANCEL_MENU_INDEX] : [];
        }
    }

    public override async Task GoToNextDialog(BasePlayerCharacterEntity characterEntity, byte menuIndex)
    {
        // Comes before any Show, which would otherwise have its new dialog cleared again.
        characterEntity.NpcAction.ClearNpcDialogData();
        if (type == NpcDialogType.Normal)
        {
            // A number past the end shows this dialog again. Conditions are asked anew, as they
            // may have changed since the offer; if they fail, or the answer closes the menu,
            // nothing is shown.
            if (menuIndex >= menus.Length)
                await Show(characterEntity, this);
            else if (await menus[menuIndex].IsPassConditions(characterEntity) && menus[menuIndex] is { isCloseMenu: false } menu)
                await Show(characterEntity, menu.dialog);
            return;
        }
        if (type == NpcDialogType.Quest)
            await AnswerQuest(characterEntity, menuIndex);
        else if (menuIndex == CONFIRM_MENU_INDEX)
            await Confirm(characterEntity);
        else if (menuIndex == CANCEL_MENU_INDEX)
            await Show(characterEntity, CancelDialog);
    }

    /// <summary>
    /// Types that aren't listed have no way back and give null.
    /// </summary>
    private BaseNpcDialog? CancelDialog => type switch
    {
        NpcDialogType.CraftItem => craftCancelDialog,
        NpcDialogType.SaveRespawnPoint => saveRespawnCancelDialog,
        NpcDialogType.Warp => warpCancelDialog,
        NpcDialogType.RefineItem => refineItemCancelDialog,
        NpcDialogType.PlayerStorage or NpcDialogType.GuildStorage => storageCancelDialog,
        NpcDialogType.DismantleItem => dismantleItemCancelDialog,
        NpcDialogType.RepairItem => repairItemCancelDialog,
        _ => null,
    };

    /// <summary>
    /// A dialog that is missing or incomplete is passed on as null.
    /// </summary>
    private static Task Show(BasePlayerCharacterEntity player, BaseNpcDialog? dialog) =>
        player.NpcAction.SetServerCurrentDialog(GetValidatedDialogOrNull(dialog, player));

    private static void Tell(BasePlayerCharacterEntity player, UITextKeys message) =>
        GameInstance.ServerGameMessageHandlers?.SendGameMessage(player.ConnectionId, message);

    private async Task Confirm(BasePlayerCharacterEntity player)
    {
        switch (type)
        {
            case NpcDialogType.CraftItem:
                await Show(player, Craft(player));
                break;
            case NpcDialogType.SaveRespawnPoint:
                // Has to come before the assignments, so that a refusal leaves the former respawn
                // point as it was.
                if (!IsPaidFor(player))
                    break;
                player.RespawnMapName = saveRespawnMap!.Id;
                player.RespawnPosition = saveRespawnPosition;
                await Show(player, saveRespawnConfirmDialog);
                break;
            case NpcDialogType.Warp:
                // The callback runs the whole confirmation again, so this must stay ahead of the
                // payment: a false here ends the attempt before anything is paid, and the later
                // run repeats each check.
                if (!player.CurrentGameManager.MayLeave(player, warpMap!.Id, () => Confirm(player).Forget()))
                    break;
                // Whoever can't go there is told so instead, and doesn't pay.
                if (player.CurrentGameManager.CanReach(player, warpMap.Id) && !IsPaidFor(player))
                    break;
                // The price is settled by now, so the warp gets a way to give it back.
                player.CurrentGameManager.WarpCharacter(
                    warpPortalType, player, warpMap.Id, warpPosition, warpOverrideRotation, warpRotation, () => GiveBackPrice(player));
                break;
            case NpcDialogType.RefineItem:
                // This and the next two cases only call the owner to show a window; no further
                // dialog follows.
                player.NpcAction.CallOwnerShowNpcRefineItem();
                break;
            case NpcDialogType.DismantleItem:
                player.NpcAction.CallOwnerShowNpcDismantleItem();
                break;
            case NpcDialogType.RepairItem:
                player.NpcAction.CallOwnerShowNpcRepairItem();
                break;
            case NpcDialogType.PlayerStorage:
                OpenStorage(player, StorageType.Player);
                break;
            case NpcDialogType.GuildStorage:
                OpenStorage(player, StorageType.Guild);
                break;
        }
    }

    private BaseNpcDialog? Craft(BasePlayerCharacterEntity player)
    {
        // CraftItem runs only after CanCraft has agreed. Otherwise the refusal picks the dialog:
        // one for too much to carry, one for all other reasons.
        if (itemCraft.CanCraft(player, out var refusal))
        {
            itemCraft.CraftItem(player);
            return craftDoneDialog;
        }
        return refusal == UITextKeys.UI_ERROR_WILL_OVERWHELMING ? craftItemWillOverwhelmingDialog : craftNotMeetRequirementsDialog;
    }

    /// <summary>
    /// Tells the player why when the conditions fail, so callers only need to stop. If the level is
    /// too low, the needed level is told as well.
    /// </summary>
    private bool IsPaidFor(BasePlayerCharacterEntity player)
    {
        var isPaid = PassConfirmConditions(player, out var refusal);
        if (!isPaid)
            Tell(player, refusal);
        if (refusal == UITextKeys.UI_ERROR_NOT_ENOUGH_LEVEL)
            player.TellNeededLevel(confirmRequirement.level);
        return isPaid;
    }

    private static void OpenStorage(BasePlayerCharacterEntity player, StorageType storageType)
    {
        // The player hears of a refusal only if no storage id is found; the opening itself isn't
        // awaited.
        if (player.GetStorageId(storageType, 0, out var storageId))
            GameInstance.ServerStorageHandlers?.OpenStorage(player.ConnectionId, player, storageId).Forget();
        else
            Tell(player, UITextKeys.UI_ERROR_CANNOT_ACCESS_STORAGE);
    }
}
