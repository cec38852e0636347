/*
 * One node of a conversation, whose type selects its behaviour and the group of fields in use.
 * ValidateDialog turns down a node that lacks the data of its type, and IsPassMenuCondition is
 * asked by NpcDialogMenu before an answer's own conditions. DescribeTo picks the words for one
 * listener, from GreetAtWork down to the plain description. OfferMore rewrites the answers of
 * questCompletedDialog, a node that other quests may share; NpcDialogGraph.GetDialogs calls it on
 * its first run only.
 */
namespace Torvane;

/// <summary>A line with answers, or one of the things that people do for players. Its type says which fields matter.</summary>
public partial class NpcDialog : BaseNpcDialog
{
    /// <summary>
    /// These four overlap in value with the two below, so an index means something only together
    /// with the dialog's type: 0 accepts a quest, but confirms elsewhere.
    /// </summary>
    public const int QUEST_ACCEPT_MENU_INDEX = 0;
    public const int QUEST_DECLINE_MENU_INDEX = 1;
    public const int QUEST_ABANDON_MENU_INDEX = 2;
    public const int QUEST_COMPLETE_MENU_INDEX = 3;
    public const int CONFIRM_MENU_INDEX = 0;
    public const int CANCEL_MENU_INDEX = 1;

    public NpcDialogType type;
    /// <summary>
    /// The order counts: SetDialogByPort finds an answer by its position, and FindShop and
    /// OfferMore take the first match.
    /// </summary>
    public NpcDialogMenu[] menus = [];

    /// <summary>
    /// DescribeTo turns to these only if GreetAtWork returns null.
    /// </summary>
    public LaterDescription[] laterDescriptions = [];

    /// <summary>
    /// FindRefusal checks it and PassConfirmConditions takes its price; FindObstacle consults it
    /// for respawn points and warps.
    /// </summary>
    public NpcDialogConfirmRequirement confirmRequirement;
    public Quest? quest;
    public BaseNpcDialog? questAcceptedDialog;
    /// <summary>
    /// Also lends its thanks to DescribeTo once this quest is ready to be handed in.
    /// </summary>
    public BaseNpcDialog? questDeclinedDialog;
    public BaseNpcDialog? questAbandonedDialog;
    /// <summary>
    /// Without it, IsBrought and IsThankingNext are false and OfferMore does nothing.
    /// </summary>
    public BaseNpcDialog? questCompletedDialog;
    public NpcSellItem[] sellItems = [];
    public ItemCraft itemCraft = ItemCraft.Empty;
    public BaseNpcDialog? craftDoneDialog;
    public BaseNpcDialog? craftItemWillOverwhelmingDialog;
    public BaseNpcDialog? craftNotMeetRequirementsDialog;
    public BaseNpcDialog? craftCancelDialog;
    public BaseMapInfo? saveRespawnMap;
    public Vector3 saveRespawnPosition;
    public BaseNpcDialog? saveRespawnConfirmDialog;
    public BaseNpcDialog? saveRespawnCancelDialog;
    public WarpPortalType warpPortalType;
    public BaseMapInfo? warpMap;
    public Vector3 warpPosition;
    public bool warpOverrideRotation;
    public Vector3 warpRotation;
    public BaseNpcDialog? warpCancelDialog;
    public BaseNpcDialog? refineItemCancelDialog;
    public BaseNpcDialog? dismantleItemCancelDialog;
    public BaseNpcDialog? storageCancelDialog;
    public BaseNpcDialog? repairItemCancelDialog;

    /// <summary>Whoever offers a quest needs no words besides those of the quest.</summary>
    public override string Title => title.Length == 0 && type == NpcDialogType.Quest && quest.Exists() ? quest.Title : base.Title;

    public override string Description => description.Length == 0 && type == NpcDialogType.Quest && quest.Exists() ? quest.Description : base.Description;

    public override string DescribeTo(IPlayerCharacterData? listener)
    {
        // Only null falls through to the next source; an empty string would count as words.
        if ((GreetAtWork(listener) ?? LaterDescription.Find(laterDescriptions, listener)) is { } words)
            return words;
        // IsThankingNext is false for a null listener, which is what allows listener! here.
        if (IsThankingNext(listener))
            return questDeclinedDialog is NpcDialog giver ? giver.SayNext(giver.thanks, listener!) : "";
        return description.Length == 0 && type == NpcDialogType.Quest && quest.Exists() ? quest.DescribeTo(listener) : Description;
    }

    // Whoever has done the work isn't asked for it again. Words of his own are an answer.
    private bool IsThankingNext(IPlayerCharacterData? listener)
    {
        if (type != NpcDialogType.Quest || description.Length > 0 || questCompletedDialog is null || quest is null || listener is null)
            return false;
        var index = listener.IndexOfQuest(quest.DataId);
        return index >= 0 && !listener.Quests[index].isComplete && listener.Quests[index].IsAllTasksDone(listener, out _);
    }

    public override bool IsShop => type == NpcDialogType.Shop;

    /// <summary>The wares to which one of the answers leads everybody.</summary>
    public NpcDialog? FindShop()
    {
        foreach (var menu in menus)
        {
            // An answer with any condition is passed over, since it may be hidden from some
            // players.
            if (menu is { showConditions: null or [], dialog: NpcDialog { IsShop: true } shop })
                return shop;
        }
        return null;
    }

    /// <summary>Nobody is offered what he can't take, or a way to where he is.</summary>
    public override Task<bool> IsPassMenuCondition(IPlayerCharacterData character) => Task.FromResult(type switch
    {
        NpcDialogType.Quest => quest.Exists() && quest.CanReceiveQuest(character),
        NpcDialogType.Warp => character.CurrentMapName != warpMap?.Id,
        _ => true,
    });

    public override bool ValidateDialog(BasePlayerCharacterEntity characterEntity)
    {
        // An arm matches only if its data is missing; the rest, such as a Shop, drop to null and
        // pass.
        var problem = type switch
        {
            NpcDialogType.Quest when !quest.Exists() => "Quest dialog's quest is empty",
            NpcDialogType.CraftItem when !itemCraft.CraftingItem.Exists() => "Item craft dialog's crafting item is empty",
            NpcDialogType.SaveRespawnPoint when !saveRespawnMap.Exists() => "Save respawn point dialog's save respawn map is empty",
            NpcDialogType.Warp when !warpMap.Exists() => "Warp dialog's warp map is empty",
            _ => null,
        };
        if (problem is not null)
            Log.Warning($"[{this}] {problem}");
        return problem is null;
    }

    /// <summary>Things that are only sold here must be known, too.</summary>
    public override void PrepareRelatesData()
    {
        base.PrepareRelatesData();
        GameInstance.AddItems(sellItems.Select(offer => offer.item));
        GameInstance.AddItems([itemCraft.CraftingItem]);
        GameInstance.AddItems(itemCraft.RequireItems);
    }

    /// <summary>Whoever gives thanks names his next work at once, not only to who asks whether there is more.</summary>
    internal void OfferMore()
    {
        if (questCompletedDialog is not NpcDialog done)
            return;
        // Looks for the first answer that leads to a plain dialog where quests are offered; the
        // new offers go in just before it.
        var more = Array.FindIndex(done.menus, answer => answer.dialog is NpcDialog { type: NpcDialogType.Normal } greeting && Array.Exists(greeting.menus, offer => offer.IsOffer));
        if (more < 0)
            return;
        // Leaves out this quest and dialogs that done already leads to, so quests that share a
        // thanking dialog don't add the same offer again. With answers [A, more, B] and offers of
        // this, X and Y, the result is [A, X, Y, more, B].
        var others = Array.FindAll(((NpcDialog)done.menus[more].dialog!).menus, offer => offer.IsOffer && offer.dialog != this && !Array.Exists(done.menus, answer => answer.dialog == offer.dialog));
        done.menus = [.. done.menus[..more], .. others, .. done.menus[more..]];
    }
}
