/*
 * Holds the words and icons of the fixed answers, those that come from the kind of dialog and not
 * from the menus of a single one. Each answer has three fields: a plain text, a list of titles by
 * language and an optional icon. The properties below join the first two through SpokenText.
 * NpcDialog reads them when it describes its choices, so a change to a field shows once the
 * answers are built again.
 */
using Engine.Pictures;

namespace Torvane;

// The answers that are the same whoever asks.
public partial class UINpcDialog
{
    /// <summary>
    /// The four quest answers are matched one by one to the choices of a quest dialog, unlike the
    /// pairs further down.
    /// </summary>
    public string messageQuestAccept = "Accept";
    public LanguageData[] messageQuestAcceptTitles = [];
    public Sprite? questAcceptIcon;
    public string messageQuestDecline = "Decline";
    public LanguageData[] messageQuestDeclineTitles = [];
    public Sprite? questDeclineIcon;
    public string messageQuestAbandon = "Abandon";
    public LanguageData[] messageQuestAbandonTitles = [];
    public Sprite? questAbandonIcon;
    /// <summary>
    /// If the dialog has a brought word, that word takes the place of this text and its titles, but
    /// the icon below is still used.
    /// </summary>
    public string messageQuestComplete = "Complete";
    public LanguageData[] messageQuestCompleteTitles = [];
    public Sprite? questCompleteIcon;
    /// <summary>
    /// From here on the answers come in pairs: the first is for the confirming choice, the second
    /// for any other choice in that kind of dialog.
    /// </summary>
    public string messageCraftItemConfirm = "Craft";
    public LanguageData[] messageCraftItemConfirmTitles = [];
    public Sprite? craftConfirmIcon;
    public string messageCraftItemCancel = "Cancel";
    public LanguageData[] messageCraftItemCancelTitles = [];
    public Sprite? craftCancelIcon;
    /// <summary>
    /// Saving a respawn point and warping start with the same words but have their own fields, so
    /// one can be reworded without the other.
    /// </summary>
    public string messageSaveRespawnPointConfirm = "Confirm";
    public LanguageData[] messageSaveRespawnPointConfirmTitles = [];
    public Sprite? saveRespawnPointConfirmIcon;
    public string messageSaveRespawnPointCancel = "Cancel";
    public LanguageData[] messageSaveRespawnPointCancelTitles = [];
    public Sprite? saveRespawnPointCancelIcon;
    public string messageWarpConfirm = "Confirm";
    public LanguageData[] messageWarpConfirmTitles = [];
    public Sprite? warpConfirmIcon;
    public string messageWarpCancel = "Cancel";
    public LanguageData[] messageWarpCancelTitles = [];
    public Sprite? warpCancelIcon;
    public string messageRefineItemConfirm = "Refine Item";
    public LanguageData[] messageRefineItemConfirmTitles = [];
    public Sprite? refineItemConfirmIcon;
    public string messageRefineItemCancel = "Cancel";
    public LanguageData[] messageRefineItemCancelTitles = [];
    public Sprite? refineItemCancelIcon;
    public string messageDismantleItemConfirm = "Dismantle Item";
    public LanguageData[] messageDismantleItemConfirmTitles = [];
    public Sprite? dismantleItemConfirmIcon;
    public string messageDismantleItemCancel = "Cancel";
    public LanguageData[] messageDismantleItemCancelTitles = [];
    public Sprite? dismantleItemCancelIcon;
    /// <summary>
    /// The player's storage and the guild's also begin with equal texts and are kept apart in the
    /// same way.
    /// </summary>
    public string messagePlayerStorageConfirm = "Open Storage";
    public LanguageData[] messagePlayerStorageConfirmTitles = [];
    public Sprite? playerStorageConfirmIcon;
    public string messagePlayerStorageCancel = "Cancel";
    public LanguageData[] messagePlayerStorageCancelTitles = [];
    public Sprite? playerStorageCancelIcon;
    public string messageGuildStorageConfirm = "Open Storage";
    public LanguageData[] messageGuildStorageConfirmTitles = [];
    public Sprite? guildStorageConfirmIcon;
    public string messageGuildStorageCancel = "Cancel";
    public LanguageData[] messageGuildStorageCancelTitles = [];
    public Sprite? guildStorageCancelIcon;
    public string messageRepairItemConfirm = "Repair Item";
    public LanguageData[] messageRepairItemConfirmTitles = [];
    public Sprite? repairItemConfirmIcon;
    /// <summary>
    /// This text and its icon also serve as the last case when NpcDialog describes a choice, for
    /// whatever no earlier case has taken.
    /// </summary>
    public string messageRepairItemCancel = "Cancel";
    public LanguageData[] messageRepairItemCancelTitles = [];
    public Sprite? repairItemCancelIcon;

    /// <summary>
    /// Nothing is stored here: each read asks SpokenText again, with the titles first and the plain
    /// text second. A new answer needs its three fields, a property like these and a case in
    /// NpcDialog that pairs the property with the icon.
    /// </summary>
    public string MessageQuestAccept => SpokenText.Get(messageQuestAcceptTitles, messageQuestAccept);

    public string MessageQuestDecline => SpokenText.Get(messageQuestDeclineTitles, messageQuestDecline);

    public string MessageQuestAbandon => SpokenText.Get(messageQuestAbandonTitles, messageQuestAbandon);

    public string MessageQuestComplete => SpokenText.Get(messageQuestCompleteTitles, messageQuestComplete);

    /// <summary>
    /// Within a pair, titles and text must come from the same answer. The names differ only in a
    /// few letters and the types are equal, so the compiler would not notice a mix-up.
    /// </summary>
    public string MessageCraftItemConfirm => SpokenText.Get(messageCraftItemConfirmTitles, messageCraftItemConfirm);

    public string MessageCraftItemCancel => SpokenText.Get(messageCraftItemCancelTitles, messageCraftItemCancel);

    public string MessageSaveRespawnPointConfirm => SpokenText.Get(messageSaveRespawnPointConfirmTitles, messageSaveRespawnPointConfirm);

    public string MessageSaveRespawnPointCancel => SpokenText.Get(messageSaveRespawnPointCancelTitles, messageSaveRespawnPointCancel);

    public string MessageWarpConfirm => SpokenText.Get(messageWarpConfirmTitles, messageWarpConfirm);

    public string MessageWarpCancel => SpokenText.Get(messageWarpCancelTitles, messageWarpCancel);

    public string MessageRefineItemConfirm => SpokenText.Get(messageRefineItemConfirmTitles, messageRefineItemConfirm);

    public string MessageRefineItemCancel => SpokenText.Get(messageRefineItemCancelTitles, messageRefineItemCancel);

    public string MessageDismantleItemConfirm => SpokenText.Get(messageDismantleItemConfirmTitles, messageDismantleItemConfirm);

    public string MessageDismantleItemCancel => SpokenText.Get(messageDismantleItemCancelTitles, messageDismantleItemCancel);

    public string MessagePlayerStorageConfirm => SpokenText.Get(messagePlayerStorageConfirmTitles, messagePlayerStorageConfirm);

    public string MessagePlayerStorageCancel => SpokenText.Get(messagePlayerStorageCancelTitles, messagePlayerStorageCancel);

    public string MessageGuildStorageConfirm => SpokenText.Get(messageGuildStorageConfirmTitles, messageGuildStorageConfirm);

    public string MessageGuildStorageCancel => SpokenText.Get(messageGuildStorageCancelTitles, messageGuildStorageCancel);

    public string MessageRepairItemConfirm => SpokenText.Get(messageRepairItemConfirmTitles, messageRepairItemConfirm);

    public string MessageRepairItemCancel => SpokenText.Get(messageRepairItemCancelTitles, messageRepairItemCancel);
}
