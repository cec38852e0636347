/*
 * Teaches spending attribute points as a chain of states, each handler naming the one that
 * follows. Words come first, then the attribute page opens, the point control is explained, and
 * the attributes and stats are shown before Finish. Page is read inside the handlers, so each sees
 * the panel as it is when its state begins.
 */
using Brevant;

namespace Torvane;

/// <summary>What the points of a new level are for.</summary>
public class UpStatTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : TourTutorial<UpStatTutorialState>(tutorialPanel, tutorialType, CharacterPopup.ECharacterPopupPage.Attribute)
{
    private UIAttributePanel? Page => Panel as UIAttributePanel;

    /// <summary>Whoever has spent one knows.</summary>
    protected override bool IsKnown => HasSpent(GameInstance.PlayingCharacter?.Attributes);

    protected override int ReadProgress() => -1;

    protected override void AddStates()
    {
        On(UpStatTutorialState.OpenInventory, () => Say(UpStatTutorialState.OpenInventory, () => OpenPage(UpStatTutorialState.UpStat).Forget(EndLessons)));
        On(UpStatTutorialState.UpStat, () => Say(UpStatTutorialState.UpStat, () =>
            Explain(Page?.UpStatpoint, UpStatTutorialState.IntroduceSkillPoint, UpStatTutorialState.IntroduceAttributes).Forget(EndLessons)));
        On(UpStatTutorialState.IntroduceAttributes, () => Mention(
            Page?.AttributesPanel, UpStatTutorialState.IntroduceAttributes, () => state.Change(UpStatTutorialState.IntroduceStat)).Forget(EndLessons));
        On(UpStatTutorialState.IntroduceStat, () => Mention(Page?.StatPanel, UpStatTutorialState.IntroduceStat, Finish).Forget(EndLessons));
    }

    /// <summary>
    /// One attribute with an amount above zero is enough. A null list gives false, because
    /// comparing 0 with a null Count is false and the loop never starts.
    /// </summary>
    private static bool HasSpent(IList<CharacterAttribute>? attributes)
    {
        for (var i = 0; i < attributes?.Count; i++)
        {
            if (attributes[i].amount > 0)
                return true;
        }
        return false;
    }
}

public enum UpStatTutorialState
{
    CheckCondition = 0,
    OpenInventory = 1,
    UpStat = 2,
    IntroduceSkillPoint = 3,
    IntroduceAttributes = 4,
    IntroduceStat = 5,
    End = 6,
}
