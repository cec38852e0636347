/*
 * Turns what the player's client is told about an NPC into events for the windows. The methods for
 * services and quest rewards first raise onShowNpcDialog with null, so the dialog closes before
 * the other window opens.
 */
namespace Torvane;

// What the player's own screen hears.
public partial class PlayerCharacterNpcActionComponent
{
    /// <summary>None closes the window.</summary>
    public event Action<BaseNpcDialog?>? onShowNpcDialog;

    public event Action<Quest?>? onShowQuestRewardItemSelection;
    public event Action? onShowNpcRefineItem;
    public event Action? onShowNpcDismantleItem;
    public event Action? onShowNpcRepairItem;

    /// <summary>
    /// Kept as an id and looked up at each read, so Greeted turns null once the NPC is no longer
    /// spawned.
    /// </summary>
    private uint greeted;

    /// <summary>Whom the player talks to. Nobody has to be selected for that.</summary>
    public NpcEntity? Greeted => CurrentGameManager.Assets.TryGetSpawnedObject(greeted, out NpcEntity? npc) ? npc : null;

    /// <summary>
    /// Enter actions are awaited before the window shows. An unknown id or failed conditions leave
    /// the dialog null, which closes the window.
    /// </summary>
    protected async Task TargetShowNpcDialog(int npcDialogDataId)
    {
        var dialog = GameInstance.NpcDialogs.GetValueOrDefault(npcDialogDataId);
        if (dialog is { enterDialogActionsOnClient.Count: > 0 })
        {
            if (await dialog.IsPassEnterDialogActionConditionsOnClient(Entity))
                await dialog.DoEnterDialogActionsOnClient(Entity);
            else
                dialog = null;
        }
        onShowNpcDialog?.Invoke(dialog);
    }

    protected void TargetShowQuestRewardItemSelection(int questDataId)
    {
        onShowNpcDialog?.Invoke(null);
        // The quest is null if its id isn't known here, so listeners must allow for that.
        onShowQuestRewardItemSelection?.Invoke(GameInstance.Quests.GetValueOrDefault(questDataId));
    }

    protected void TargetShowNpcRefineItem()
    {
        onShowNpcDialog?.Invoke(null);
        onShowNpcRefineItem?.Invoke();
    }

    protected void TargetShowNpcDismantleItem()
    {
        onShowNpcDialog?.Invoke(null);
        onShowNpcDismantleItem?.Invoke();
    }

    protected void TargetShowNpcRepairItem()
    {
        onShowNpcDialog?.Invoke(null);
        onShowNpcRepairItem?.Invoke();
    }
}
