/*
 * Shows the axe and then its material in the craft popup, without ordering either. AddFireStates
 * gets the states at the fire, with End to follow them, and Lead does the pointing.
 */
using Brevant;

namespace Torvane;

/// <summary>The player sees what an axe takes, and makes both by himself.</summary>
public class CreateAxeTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : CampfireTutorial<CreateAxeTutorialState>(tutorialPanel, tutorialType)
{
    private const int weaponCraftIndex = 8;
    private const int meaterialCraftIndex = 4;

    protected override void AddStates() =>
        AddFireStates(CreateAxeTutorialState.ShowNavigatorCraftTableCreateAxe, CreateAxeTutorialState.CreateAxe, CreateAxeTutorialState.End);

    /// <summary>
    /// Each step starts in the callback of the one before: entry 8, the words, entry 4, and last
    /// the fire is no longer listened to.
    /// </summary>
    protected override void Lead(CraftPopup craftPopup) => PointAtItem(weaponCraftIndex, craftPopup, () =>
        Say(CreateAxeTutorialState.IntroduceMaterial,
            () => PointAtItem(meaterialCraftIndex, craftPopup, UnsubscriptionOpenCampFire).Forget(EndLessons))).Forget(EndLessons);
}

public enum CreateAxeTutorialState
{
    CheckCondition = 0,
    ShowNavigatorCraftTableCreateAxe = 1,
    CreateAxe = 2,
    IntroduceMaterial = 3,
    End = 4,
}
