using System.Diagnostics.CodeAnalysis;

namespace Torvane;

// What comes of the requests. Nothing in them is trusted: only who stands there is answered, and only what he was offered counts.
public partial class PlayerCharacterNpcActionComponent
{
    // A step back is no farewell, not even for who was greeted from as far as possible.
    private const float Step = 1;

    private const double LongestDelay = 0.8;
    private const double LongestDeed = 2;

    private BaseNpcDialog? _currentNpcDialog;
    private NpcEntity? partner;
    private NpcDialogType? offeredService;

    // Conditions may take their time.
    private bool isThinking;
    private bool isArriving;

    public BaseNpcDialog? CurrentNpcDialog => _currentNpcDialog;

    /// <summary>Who talks to the player.</summary>
    public NpcEntity? Partner => partner;

    /// <summary>Waits for the player to choose his reward.</summary>
    public Quest? CompletingQuest { get; set; }

    public BaseNpcDialog? NpcDialogAfterSelectRewardItem { get; set; }

    public async Task SetServerCurrentDialog(BaseNpcDialog? npcDialog)
    {
        if (!IsServer)
            return;
        if (npcDialog is { enterDialogActionsOnServer.Count: > 0 })
        {
            if (await npcDialog.IsPassEnterDialogActionConditionsOnServer(Entity))
                await npcDialog.DoEnterDialogActionsOnServer(Entity);
            else
                npcDialog = null;
        }
        _currentNpcDialog = npcDialog;
    }

    public void ClearNpcDialogData()
    {
        _currentNpcDialog = null;
        CompletingQuest = null;
        NpcDialogAfterSelectRewardItem = null;
        offeredService = null;
    }

    public bool AccessingNpcShopDialog([NotNullWhen(true)] out NpcDialog? dialog)
    {
        dialog = Entity.IsDead() ? null : _currentNpcDialog as NpcDialog;
        return dialog is { type: NpcDialogType.Shop };
    }

    /// <summary>Whether somebody works for the player now. Some games let players do it themselves.</summary>
    public bool IsServed(NpcDialogType service) =>
        offeredService == service && !Entity.IsDead() || service switch
        {
            NpcDialogType.RefineItem => CurrentGameInstance.canRefineItemByPlayer,
            NpcDialogType.DismantleItem => CurrentGameInstance.canDismantleItemByPlayer,
            NpcDialogType.RepairItem => CurrentGameInstance.canRepairItemByPlayer,
            _ => false,
        };

    public override void EntityUpdate()
    {
        if (!IsServer || partner is null || partner.Exists() && IsBeside(partner))
            return;
        Leave();
        CallOwnerShowNpcDialog(0);
    }

    public override void EntityOnDeath()
    {
        if (IsServer)
            Leave();
        if (IsOwnerClient)
            onShowNpcDialog?.Invoke(null);
    }

    protected virtual void ServerNpcActivate(uint objectId)
    {
        var isBusy = !Entity.IsDead() && Entity.IsBusyFor(null);
        if (isThinking || isArriving || !isBusy && !Entity.CanMoveItem())
            return;
        if (!isBusy && CanGreet(objectId, out var npc))
            Answer(() => Greet(npc)).Forget();
        else if (isBusy || Entity.IsOwnedByDistantPlayer)
            GreetOnArrival(objectId).Forget();
        else
            Tell(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
    }

    protected virtual void ServerSelectNpcDialogMenu(byte menuIndex)
    {
        if (!isThinking && _currentNpcDialog is { } dialog)
            Answer(() => Choose(dialog, menuIndex)).Forget();
    }

    protected virtual void ServerHideNpcDialog() => Leave();

    protected virtual void ServerBuyNpcItem(int itemIndex, int amount)
    {
        if (isThinking || FindOpenShop() is not { } shop || (uint)itemIndex >= (uint)shop.sellItems.Length)
            return;
        var offer = shop.sellItems[itemIndex];
        if (Entity.BuyItem(offer, amount, out var message))
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(ConnectionId, RewardGivenType.NpcShop, offer.item.DataId, amount);
        Tell(message);
    }

    /// <summary>Who names a reward that doesn't exist may choose again.</summary>
    protected virtual void ServerSelectQuestRewardItem(byte itemIndex)
    {
        if (isThinking || CompletingQuest is not { } quest || !Entity.CompleteQuest(quest.DataId, itemIndex))
            return;
        var next = NpcDialogAfterSelectRewardItem;
        ClearNpcDialogData();
        Answer(() => SetServerCurrentDialog(next)).Forget();
    }

    // Who works for the player also sells him what that takes.
    private NpcDialog? FindOpenShop() =>
        AccessingNpcShopDialog(out var shop) ? shop : offeredService is not null && !Entity.IsDead() ? partner?.Shop : null;

    private bool IsBeside(NpcEntity npc) =>
        Entity.TryReach(npc.ObjectId, out NpcEntity? _, npc.GetActivatableDistance() + Step);

    private bool CanGreet(uint objectId, [NotNullWhen(true)] out NpcEntity? npc) =>
        Entity.TryReach(objectId, out npc) && CurrentGameplayRule.CanInteractEntity(Entity, objectId);

    // Over the line his body comes here later than he has seen it come. Whoever still strikes or picks something up ends that first.
    private async Task GreetOnArrival(uint objectId)
    {
        isArriving = true;
        var wasBusy = Entity.IsBusyFor(null);
        try
        {
            var end = Time.UnscaledNow + (wasBusy ? LongestDeed : LongestDelay);
            while (Time.UnscaledNow < end && this.Exists() && !CanGreet(objectId, out _))
                await Wait.Frame;
        }
        finally
        {
            isArriving = false;
        }
        if (!this.Exists() || isThinking || !Entity.CanMoveItem())
            return; // he has died or begun to trade meanwhile
        if (CanGreet(objectId, out var npc))
            await Answer(() => Greet(npc));
        else if (!wasBusy) // or he has fought on, and gone elsewhere
            Tell(UITextKeys.UI_ERROR_CHARACTER_IS_TOO_FAR);
    }

    private async Task Greet(NpcEntity npc)
    {
        ClearNpcDialogData();
        partner = npc;
        await SetServerCurrentDialog(BaseNpcDialog.GetValidatedDialogOrNull(npc.StartDialog, Entity));
    }

    // A second click on the same answer arrives when something else is being asked.
    private async Task Choose(BaseNpcDialog dialog, byte menuIndex)
    {
        if (dialog is not NpcDialog known || known.type == NpcDialogType.Normal || (await known.FindChoices(Entity, partner)).Contains(menuIndex))
            await dialog.GoToNextDialog(Entity, menuIndex);
    }

    private async Task Answer(Func<Task> think)
    {
        isThinking = true;
        try
        {
            await think();
        }
        finally
        {
            isThinking = false;
            if (this.Exists())
                Speak();
        }
    }

    private void Speak()
    {
        // He may have gone meanwhile.
        if (partner is null)
            ClearNpcDialogData();
        else if (offeredService is null && CompletingQuest is null)
            CallOwnerShowNpcDialog(_currentNpcDialog?.DataId ?? 0);
    }

    private void Leave()
    {
        ClearNpcDialogData();
        partner = null;
    }

    private void Tell(UITextKeys message)
    {
        if (message != UITextKeys.NONE)
            GameInstance.ServerGameMessageHandlers?.SendGameMessage(ConnectionId, message);
    }
}
