/*
 * Carries crafting and repair requests from the client to the server and performs them there.
 * Craft requests are sent without a local test unless the controller postpones them; repairs are
 * tested first and return false if refused. The server gets only ids, indexes and counts, and
 * finds the formula or item itself through TryFindFormula and TryFindRepair. The quick variants
 * run on as tasks and report failure by message. After a repair request the client shows the item
 * as whole after a short wait.
 */
using System.Diagnostics.CodeAnalysis;
using Brevant;
using Engine.Net;

namespace Torvane;

/// <summary>Crafting and repairing at workbenches and stations; at home, by hand, the station is 0.</summary>
public partial class PlayerCharacterBuildingComponent
{
    /// <summary>
    /// In milliseconds, counted from the sending of the repair request.
    /// </summary>
    private const int RepairShownAfter = 1000;

    /// <summary>
    /// The one call here with a Refused handler: if the sender's condition fails, the player is
    /// told instead of hearing nothing.
    /// </summary>
    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, int> serverCraftItemByWorkbench =
        new(Sender.CanDoActions, (asked, objectId, dataId) => asked.ServerCraftItemByWorkbench(objectId, dataId)) { Refused = TellTooFar };

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, int, int> serverCraftItemByCraftStation =
        new(Sender.CanMoveItem, (asked, objectId, dataId, multiply) => asked.ServerCraftItemByCraftStation(objectId, dataId, multiply));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, int, int> serverQuickCraftItemByCraftStation =
        new(Sender.CanMoveItem, (asked, objectId, dataId, multiply) => asked.ServerQuickCraftItemByCraftStation(objectId, dataId, multiply));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, int> serverRepairItem =
        new(Sender.CanDoActions, (asked, objectId, itemIndex) => asked.ServerRepairItem(objectId, itemIndex));

    private static readonly RemoteCall<PlayerCharacterBuildingComponent, uint, int> serverQuickRepairItem =
        new(Sender.CanDoActions, (asked, objectId, itemIndex) => asked.ServerQuickRepairItem(objectId, itemIndex));

    /// <summary>
    /// The result is true whether the request was sent or postponed; it says nothing about whether
    /// the item can be made.
    /// </summary>
    public bool CallServerCraftItemByWorkbench(uint objectId, int dataId)
    {
        if (!BasePlayerCharacterController.Postpones(Entity, () => CallServerCraftItemByWorkbench(objectId, dataId)))
            serverCraftItemByWorkbench.Send(this, objectId, dataId);
        return true;
    }

    public bool CallServerCraftItemByCraftStation(uint objectId, int dataId, int multiply)
    {
        if (!BasePlayerCharacterController.Postpones(Entity, () => CallServerCraftItemByCraftStation(objectId, dataId, multiply)))
            serverCraftItemByCraftStation.Send(this, objectId, dataId, multiply);
        return true;
    }

    /// <summary>For premium currency in place of materials.</summary>
    public bool CallServerQuickCraftItemByCraftStation(uint objectId, int dataId, int multiply)
    {
        if (!BasePlayerCharacterController.Postpones(Entity, () => CallServerQuickCraftItemByCraftStation(objectId, dataId, multiply)))
            serverQuickCraftItemByCraftStation.Send(this, objectId, dataId, multiply);
        return true;
    }

    public bool CallServerRepairItem(uint objectId, int itemIndex)
    {
        // TryFindRepair must come before CanRepair, which needs the item it finds. The server runs
        // the same search again, because bag and place may have changed by then.
        if (BasePlayerCharacterController.Refuses(Entity) || !TryFindRepair(objectId, itemIndex, out var item) || !CurrentGameInstance.ItemRepairManager.CanRepair(Entity, item))
            return false;
        serverRepairItem.Send(this, objectId, itemIndex);
        // Not awaited, so the caller returns at once and the display follows later.
        DelayPredictRepairItem(item).Forget();
        return true;
    }

    public bool CallServerQuickRepairItem(uint objectId, int itemIndex)
    {
        // Differs from the ordinary repair only in asking CanQuickRepair and in the call it sends.
        if (BasePlayerCharacterController.Refuses(Entity) || !TryFindRepair(objectId, itemIndex, out var item) || !CurrentGameInstance.ItemRepairManager.CanQuickRepair(Entity, item))
            return false;
        serverQuickRepairItem.Send(this, objectId, itemIndex);
        DelayPredictRepairItem(item).Forget();
        return true;
    }

    protected virtual void ServerCraftItemByWorkbench(uint objectId, int dataId)
    {
        if (TryUse(objectId, out WorkbenchEntity? workbench))
            workbench.CraftItem(Entity, dataId);
    }

    protected virtual void ServerCraftItemByCraftStation(uint objectId, int dataId, int multiply)
    {
        if (!TryFindFormula(objectId, dataId, multiply, out var formula))
            return;
        // Receives the reason from whichever test runs. If a single craft is refused, the second
        // branch fails at its count before CanCrafts is called, so the first reason is kept.
        var message = UITextKeys.NONE;
        // One piece and several take different methods: 1 goes to CraftItem, 5 to CraftItems.
        // Counts below 1 were already turned away by TryFindFormula.
        if (multiply == 1 && formula.ItemCraft.CanCraft(Entity, out message))
            formula.ItemCraft.CraftItem(Entity);
        else if (multiply > 1 && formula.ItemCraft.CanCrafts(Entity, multiply, out message))
            formula.ItemCraft.CraftItems(Entity, multiply);
        Tell(message);
    }

    protected virtual void ServerQuickCraftItemByCraftStation(uint objectId, int dataId, int multiply)
    {
        if (TryFindFormula(objectId, dataId, multiply, out var formula))
            QuickCraft(formula.ItemCraft, multiply).Forget();
    }

    protected virtual void ServerRepairItem(uint objectId, int itemIndex)
    {
        // Only a repair that was tried and failed is reported; an item or station that isn't found
        // ends silently.
        if (TryFindRepair(objectId, itemIndex, out var item) && !CurrentGameInstance.ItemRepairManager.Repair(Entity, item))
            Tell(UITextKeys.UI_ERROR_CANNOT_REPAIR);
    }

    protected virtual void ServerQuickRepairItem(uint objectId, int itemIndex)
    {
        if (TryFindRepair(objectId, itemIndex, out var item))
            QuickRepair(item).Forget();
    }

    private async Task QuickCraft(BaseItemCraft craft, int multiply)
    {
        // The request has long returned when this is done, so a message is the way left to report
        // failure.
        if (!await craft.QuickCraft(Entity, multiply))
            Tell(UITextKeys.UI_ERROR_NOT_ENOUGH_CASH);
    }

    private async Task QuickRepair(CharacterItem item)
    {
        if (!await CurrentGameInstance.ItemRepairManager.QuickRepair(Entity, item))
            Tell(UITextKeys.UI_ERROR_CANNOT_REPAIR);
    }

    private bool TryFindFormula(uint objectId, int dataId, int multiply, [NotNullWhen(true)] out BaseCraftFormula? formula)
    {
        formula = null;
        // Station 0 means by hand: it takes the house skill and searches the formulas of the whole
        // game. Any other id must be a station within reach that lets this player craft, and only
        // its own formulas count.
        if (objectId == 0)
            formula = Entity.GetSkillLevel("hs_house") > 0 ? CurrentGameInstance.FindCraftFormula(dataId) : null;
        else if (TryUse(objectId, out CraftStationEntity? station, CraftStationEntity.Reach) && station.AbleToCraft(Entity))
            formula = station.FindCraftFormula(dataId);
        // Applies to both ways. A count of 0 or less is refused, and more than one needs a formula
        // that allows it: with CanCraftMultiple false, 1 passes and 5 is answered as invalid data.
        if (formula is not null && multiply >= 1 && (multiply == 1 || formula.CanCraftMultiple))
            return true;
        Tell(UITextKeys.UI_ERROR_INVALID_DATA);
        return false;
    }

    private bool TryFindRepair(uint objectId, int itemIndex, [NotNullWhen(true)] out CharacterItem? item)
    {
        item = null;
        // Id 0 has no special meaning here, so a repair needs a spawned station nearby. The cast
        // to uint also turns away negative indexes, and the range is tested before the slot is
        // read.
        if (!Entity.CanDoActions()
            || !CurrentGameManager.Assets.TryGetSpawnedObject(objectId, out CraftStationEntity? station)
            || !station.IsNear(Entity)
            || (uint)itemIndex >= (uint)Entity.NonEquipItems.Count
            || Entity.NonEquipItems[itemIndex] is not { } found
            || found.IsEmptySlot())
            return false;
        item = found;
        return true;
    }

    // The server's next word about the item counts.
    private async Task DelayPredictRepairItem(CharacterItem item)
    {
        // Gives the server's answer time to arrive before the client shows its own guess.
        await Wait.Milliseconds(RepairShownAfter);
        // A host has only the one that counts.
        if (Entity.IsServer)
            return;
        // Changes only this client's copy, and the very item found when the request was sent,
        // whatever its slot holds by now. It isn't sent anywhere.
        item.durability = item.GetMaxDurability();
    }
}
