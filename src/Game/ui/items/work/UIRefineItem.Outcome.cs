using Brevant;

namespace Torvane;

// What the step brings, and what is lost if it fails.
public partial class UIRefineItem
{
    public TextWrapper? uiTextGain;
    public TextWrapper? uiTextFailure;

    private void WriteOutcome()
    {
        var better = refineLevel is null ? null : CharacterItem!.Clone();
        better?.level = better.level + 1;
        ItemGain.Write(uiTextGain, CharacterItem, better);
        uiTextFailure?.SetGameObjectActive(refineLevel is { SuccessRate: < 1 });
        if (refineLevel is { } level)
            uiTextFailure?.text = TextFormat.Format(LocalizeManager.Instance.GetText(
                level.RefineFailDestroyItem ? "TEXT_FAILURE_BREAKS" : level.RefineFailDecreaseLevels > 0 ? "TEXT_FAILURE_LOWERS" : "TEXT_FAILURE_COSTS"),
                Math.Max(0, Level - 1 - level.RefineFailDecreaseLevels));
    }
}
