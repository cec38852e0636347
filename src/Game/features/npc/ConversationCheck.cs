/*
 * Examines one NpcDialog and yields a sentence for each rule it breaks; other assets yield
 * nothing. CheckDialog looks at the dialogs that follow, the goods for sale, the greetings, the
 * order of the answers and finally the text keys. Small helpers classify single answers, and the
 * rules about order combine them. A finding doesn't end the run, so one dialog can give several.
 * The only state kept from one dialog to the next is the set of known text keys.
 */
namespace Torvane;

/// <summary>Refuses conversations that would get stuck, and shops that pay their customers.</summary>
internal sealed class ConversationCheck : IContentCheck
{
    /// <summary>
    /// Compared with a monster's tier: FindUnheard considers kills of this tier only.
    /// </summary>
    private const int Chief = 2;
    private const int LinesOfThanks = 3; // after that nobody remembers the first

    private HashSet<string>? keys;

    /// <summary>
    /// Loaded at the first use and then kept. Without a table the set is empty, so any text that
    /// looks like a key is reported.
    /// </summary>
    private HashSet<string> Keys => keys ??= Assets.Has(LocalizeManager.Table)
        ? [.. Assets.Load<LocalizeDataBase>(LocalizeManager.Table)!.listlocalizeText.Select(row => row.KEY)]
        : [];

    public IEnumerable<string> Check(EngineObject asset) => asset switch
    {
        NpcDialog dialog => CheckDialog(dialog),
        _ => [],
    };

    /// <summary>
    /// Entries may be null, so whoever walks through them has to test each one.
    /// </summary>
    private static IEnumerable<BaseNpcDialog?> FindNext(NpcDialog dialog) =>
    [
        .. dialog.menus.Select(menu => menu.dialog), dialog.questAcceptedDialog, dialog.questDeclinedDialog, dialog.questAbandonedDialog,
        dialog.questCompletedDialog, dialog.craftDoneDialog, dialog.craftItemWillOverwhelmingDialog, dialog.craftNotMeetRequirementsDialog,
        dialog.craftCancelDialog, dialog.saveRespawnConfirmDialog, dialog.saveRespawnCancelDialog, dialog.warpCancelDialog,
        dialog.refineItemCancelDialog, dialog.dismantleItemCancelDialog, dialog.storageCancelDialog, dialog.repairItemCancelDialog,
    ];

    /// <summary>
    /// A key has at least one underscore and otherwise only capitals and digits: TALK_01 is one,
    /// HELLO is not.
    /// </summary>
    private static bool IsKey(string text) => text.Contains('_') && !text.AsSpan().ContainsAnyExcept("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_");

    // Of which there is only one. A riddle is written down, and stays as it is.
    private static string? FindUnheard(Quest quest)
    {
        foreach (var task in quest.randomTasks.SelectMany(set => set.tasks ?? Quest.EmptyTasks))
        {
            switch (task)
            {
                // Only a single piece counts, and only while no later description names that item
                // in has.
                case { taskType: QuestTaskType.CollectItem, isRiddle: false, itemAmount: { amount: 1, item: { } item } } when !Array.Exists(quest.laterDescriptions, later => later.has == item):
                    return item.Id;
                case { taskType: QuestTaskType.KillMonster, monsterCharacterAmount: { amount: 1, monster: { tier: Chief } chief } } when !Array.Exists(quest.laterDescriptions, later => later.slain == chief):
                    return chief.Id;
            }
        }
        return null;
    }

    /// <summary>
    /// Skips the work at the top, then everything up to the next answer about work, and returns the
    /// first answer after that which is neither about work nor a way out. With work, shop, quest
    /// answer, gossip it returns gossip: the quest answer comes and goes, which shifts the number
    /// of gossip but not of shop.
    /// </summary>
    private static string? FindShifting(NpcDialogMenu[] answers) =>
        answers.SkipWhile(IsWork).SkipWhile(answer => !IsAboutWork(answer)).FirstOrDefault(answer => !answer.isCloseMenu && !IsAboutWork(answer)).title;

    /// <summary>
    /// Narrower than IsAboutWork, since the answer must also lead to a quest dialog.
    /// </summary>
    private static bool IsWork(NpcDialogMenu answer) => IsAboutWork(answer) && answer.dialog is NpcDialog { type: NpcDialogType.Quest };

    private static bool IsHandingIn(NpcDialogMenu answer) =>
        Array.Exists(answer.showConditions ?? [], condition => condition.conditionType is NpcDialogConditionType.QuestTasksCompleted or NpcDialogConditionType.QuestOngoing);

    // Others may stand above it, but not always.
    private static bool CanCostComeFirst(NpcDialogMenu[] answers) =>
        Array.Find(answers, answer => IsPriced(answer) || answer.showConditions is not { Length: > 0 }) is var first && IsPriced(first);

    /// <summary>
    /// Looks only at the gold asked by the dialog behind the answer.
    /// </summary>
    private static bool IsPriced(NpcDialogMenu answer) => answer.dialog is NpcDialog { confirmRequirement.gold: > 0 };

    private static bool IsAboutWork(NpcDialogMenu answer) => Array.Exists(answer.showConditions ?? [], condition => condition.quest is not null);

    private IEnumerable<string> CheckDialog(NpcDialog dialog)
    {
        // The window takes two dialogs with one title for the same.
        foreach (var next in FindNext(dialog))
        {
            // A dialog that leads back to itself is left out, as it would match its own title.
            if (next.Exists() && next != dialog && next.title == dialog.title)
                yield return $"the dialog after it has the same title '{next.title}', so the player would never see it";
        }
        // A dialog without any answers is not reported.
        if (dialog.menus.Length > 0 && dialog.menus.All(menu => !menu.dialog.Exists()))
            yield return "each answer ends the talk, so nobody gets back to what he came for";
        if (dialog.questAcceptedDialog.Exists())
            yield return "a yes ends all other talks, so whoever has said it here already presses keys for his way";
        foreach (var offer in dialog.sellItems)
        {
            // An equal price is refused too: sold for 10 and bought back for 10 is reported. The
            // comparison is made only if the offer has no sellPrices.
            if (!offer.item.Exists())
                yield return "something that is for sale doesn't exist";
            else if (offer.sellPrices is not { Length: > 0 } && offer.sellPrice <= offer.item.SellPrice)
                yield return $"{offer.item.Id} is sold for {offer.sellPrice} and bought back for {offer.item.SellPrice}";
        }
        var work = dialog.CountWork();
        if (work > 0 && (dialog.whileAtWork.Length == 0 || dialog.onceDone.Length == 0))
            yield return "whoever has been asked for something here would be greeted like a stranger: it needs whileAtWork and onceDone";
        // With five pieces of work three lines are enough, with two it takes two. No thanks at all
        // is not reported here.
        if (dialog.thanks.Length > 0 && dialog.thanks.Length < Math.Min(work, LinesOfThanks))
            yield return "whoever hands in all his work here is soon thanked word for word as before: it needs another line of thanks";
        if (dialog.whileAtWork.Length > 0 && FindShifting(dialog.menus) is { } shifting)
            yield return $"'{shifting}' would change its number whenever he has something else to say: it belongs before that";
        // Passes only if the work forms one block at the top: work, work, shop is fine, but work,
        // shop, work is reported.
        if (dialog.menus.SkipWhile(IsWork).Any(IsWork))
            yield return "whoever has come for work would look for its number each time: it belongs before all other answers";
        if (dialog.menus.SkipWhile(IsHandingIn).Any(IsHandingIn))
            yield return "whoever comes back from work has come for that: what is handed in belongs before all other answers";
        // This rule is for quest dialogs with a description of their own; the two further down
        // that ask for thanks and laterDescriptions are for those without.
        if (dialog is { type: NpcDialogType.Quest, description.Length: > 0, broughtWord: "" } && dialog.questCompletedDialog.Exists())
            yield return "whoever brings a word here could only say that it is done: it needs broughtWord";
        // The first answer that is priced or has no conditions decides. A priced one below a
        // conditional answer is reported, since that answer may be hidden.
        if (CanCostComeFirst(dialog.menus))
            yield return "whoever presses 1 by habit would pay: what costs gold belongs below an answer that is always there";
        if (dialog is { type: NpcDialogType.Quest, description: "" } && dialog.questCompletedDialog.Exists() && dialog.questDeclinedDialog is not NpcDialog { thanks.Length: > 0 })
            yield return "nobody thanks the player who hands this in: the greeting that questDeclinedDialog leads back to needs thanks";
        if (dialog is { type: NpcDialogType.Quest, description: "", quest: { } asked } && asked.Exists() && FindUnheard(asked) is { } done)
            yield return $"whoever already has, or has killed, {done} is still sent for it: {asked.Id} needs laterDescriptions";
        // Gathers the texts that may be keys; OfType drops those that are null.
        var said = dialog.menus.Select(menu => menu.title).Concat(dialog.laterDescriptions.Select(later => later.description));
        foreach (var text in said.Concat([dialog.title, dialog.description, dialog.whileAtWork, dialog.broughtWord, .. dialog.onceDone, .. dialog.thanks]).OfType<string>())
        {
            if (IsKey(text) && !Keys.Contains(text))
                yield return $"there is no text '{text}' in {LocalizeManager.Table}";
        }
    }
}
