/*
 * Tells what the next step of refining would bring, what a failure would do, and what a failed
 * attempt has cost. WriteOutcome fills both texts from refineLevel; TellLoss names the price from
 * paid, or from TellPrice while paid is empty.
 */
using Brevant;

namespace Torvane;

// What the step brings, and what is lost if it fails.
public partial class UIRefineItem
{
    public TextWrapper? uiTextGain;
    public TextWrapper? uiTextFailure;

    private string paid = ""; // for the work that was begun last

    private void WriteOutcome()
    {
        // A copy is raised by one level, so the player's own thing isn't changed.
        var better = refineLevel is null ? null : CharacterItem!.Clone();
        better?.level = better.level + 1;
        ItemGain.Write(uiTextGain, CharacterItem, better);
        uiTextFailure?.SetGameObjectActive(refineLevel is { SuccessRate: < 1 });
        // Breaking comes before lowering, lowering before mere cost. Levels count from 1, so level
        // 5 losing 2 shows 5 - 1 - 2 = 2, and never less than 0.
        if (refineLevel is { } level)
            uiTextFailure?.text = TextFormat.Format(LocalizeManager.Instance.GetText(
                level.RefineFailDestroyItem ? "TEXT_FAILURE_BREAKS" : level.RefineFailDecreaseLevels > 0 ? "TEXT_FAILURE_LOWERS" : "TEXT_FAILURE_COSTS"),
                Math.Max(0, Level - 1 - level.RefineFailDecreaseLevels));
    }

    /// <summary>What has been paid for nothing.</summary>
    internal string TellLoss() => TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_FAILED_AND_LOST"), paid.Length > 0 ? paid : TellPrice());

    private string TellPrice()
    {
        if (refineLevel is not { } level || GameInstance.PlayingCharacter is not { } player)
            return "";
        // The thing itself is part of the price if a failure breaks it.
        List<string> things = level.RefineFailDestroyItem ? [CharacterItem!.GetItem()!.Title] : [];
        foreach (var needed in level.RequireItems ?? [])
            things.Add($"{needed.item?.Title} {needed.amount}");
        foreach (var id in enhancerDataIds)
            things.Add($"{GameInstance.Items[id].Title} 1");
        if (GameInstance.Singleton.GameplayRule.GetRefineItemRequireGold(player, level, added.decreaseRequireGoldRate) is > 0 and var gold)
            things.Add($"{TextFormat.Number(gold, "N0")} ●");
        return string.Join(", ", things);
    }
}
