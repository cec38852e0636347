/*
 * Carries a player's dealings with NPCs across the network in both directions. Each static
 * RemoteCall binds a condition on the sender, or the owner as target, to the method that runs on
 * arrival. The CallServer methods check what can be checked locally and send a request; the
 * CallOwner methods send a dialog, a reward choice or a service window to the owning player. Their
 * bool says whether the call went ahead here, not what the other side made of it. greeted and
 * offeredService keep the last NPC asked for and the last service offered.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What a player has to do with the people of the world. His client asks, the server answers with a dialog or a service.</summary>
public partial class PlayerCharacterNpcActionComponent : BaseNetworkedGameEntityComponent<BasePlayerCharacterEntity>
{
    private static readonly RemoteCall<PlayerCharacterNpcActionComponent, uint> serverNpcActivate =
        new(Sender.IsPlayer, (asked, objectId) => asked.ServerNpcActivate(objectId));

    /// <summary>
    /// Menu choices, purchases and reward picks are sent under Sender.CanMoveItem, while opening
    /// and hiding a dialog need Sender.IsPlayer.
    /// </summary>
    private static readonly RemoteCall<PlayerCharacterNpcActionComponent, byte> serverSelectNpcDialogMenu =
        new(Sender.CanMoveItem, (asked, menuIndex) => asked.ServerSelectNpcDialogMenu(menuIndex));

    private static readonly RemoteCall<PlayerCharacterNpcActionComponent> serverHideNpcDialog =
        new(Sender.IsPlayer, asked => asked.ServerHideNpcDialog());

    private static readonly RemoteCall<PlayerCharacterNpcActionComponent, int, int> serverBuyNpcItem =
        new(Sender.CanMoveItem, (asked, itemIndex, amount) => asked.ServerBuyNpcItem(itemIndex, amount));

    private static readonly RemoteCall<PlayerCharacterNpcActionComponent, byte> serverSelectQuestRewardItem =
        new(Sender.CanMoveItem, (asked, itemIndex) => asked.ServerSelectQuestRewardItem(itemIndex));

    /// <summary>
    /// The handler's result is dropped with Forget, so nothing here waits for the dialog to be
    /// shown.
    /// </summary>
    private static readonly RemoteCall<PlayerCharacterNpcActionComponent, int> targetShowNpcDialog =
        new(CallTarget.Owner, (told, npcDialogDataId) => told.TargetShowNpcDialog(npcDialogDataId).Forget());

    private static readonly RemoteCall<PlayerCharacterNpcActionComponent, int> targetShowQuestRewardItemSelection =
        new(CallTarget.Owner, (told, questDataId) => told.TargetShowQuestRewardItemSelection(questDataId));

    private static readonly RemoteCall<PlayerCharacterNpcActionComponent> targetShowNpcRefineItem =
        new(CallTarget.Owner, told => told.TargetShowNpcRefineItem());

    private static readonly RemoteCall<PlayerCharacterNpcActionComponent> targetShowNpcDismantleItem =
        new(CallTarget.Owner, told => told.TargetShowNpcDismantleItem());

    private static readonly RemoteCall<PlayerCharacterNpcActionComponent> targetShowNpcRepairItem =
        new(CallTarget.Owner, told => told.TargetShowNpcRepairItem());

    public bool CallServerNpcActivate(uint objectId)
    {
        if (Entity.IsDead())
            return false;
        // Remembers the id on the sending side, before any answer can arrive; a later call
        // overwrites it.
        greeted = objectId;
        serverNpcActivate.Send(this, objectId);
        return true;
    }

    public bool CallServerSelectNpcDialogMenu(byte menuIndex)
    {
        if (Entity.IsDead())
            return false;
        // When Postpones returns true, nothing is sent now. The callback runs this whole method
        // again, so the death check is repeated at that time, and the caller gets true either way.
        if (!BasePlayerCharacterController.Postpones(Entity, () => CallServerSelectNpcDialogMenu(menuIndex)))
            serverSelectNpcDialogMenu.Send(this, menuIndex);
        return true;
    }

    /// <summary>The dead may go, too.</summary>
    public bool CallServerHideNpcDialog()
    {
        serverHideNpcDialog.Send(this);
        return true;
    }

    public bool CallServerBuyNpcItem(int itemIndex, int amount)
    {
        // An amount of 0 or less is refused before anything is sent; 1 is the least that goes out.
        if (Entity.IsDead() || amount < 1)
            return false;
        if (!BasePlayerCharacterController.Postpones(Entity, () => CallServerBuyNpcItem(itemIndex, amount)))
            serverBuyNpcItem.Send(this, itemIndex, amount);
        return true;
    }

    public bool CallServerSelectQuestRewardItem(byte itemIndex)
    {
        if (Entity.IsDead())
            return false;
        if (!BasePlayerCharacterController.Postpones(Entity, () => CallServerSelectQuestRewardItem(itemIndex)))
            serverSelectQuestRewardItem.Send(this, itemIndex);
        return true;
    }

    /// <summary>0 closes the window.</summary>
    public bool CallOwnerShowNpcDialog(int npcDialogDataId)
    {
        if (Entity.IsDead())
            return false;
        targetShowNpcDialog.Send(this, npcDialogDataId);
        return true;
    }

    public bool CallOwnerShowQuestRewardItemSelection(int questDataId)
    {
        if (Entity.IsDead())
            return false;
        targetShowQuestRewardItemSelection.Send(this, questDataId);
        return true;
    }

    public bool CallOwnerShowNpcRefineItem() => Serve(NpcDialogType.RefineItem, targetShowNpcRefineItem);

    public bool CallOwnerShowNpcDismantleItem() => Serve(NpcDialogType.DismantleItem, targetShowNpcDismantleItem);

    public bool CallOwnerShowNpcRepairItem() => Serve(NpcDialogType.RepairItem, targetShowNpcRepairItem);

    private bool Serve(NpcDialogType service, RemoteCall<PlayerCharacterNpcActionComponent> show)
    {
        if (Entity.IsDead())
            return false;
        // The service is noted before the window is announced, so the state is in place by the
        // time the client can respond.
        offeredService = service;
        show.Send(this);
        return true;
    }
}
