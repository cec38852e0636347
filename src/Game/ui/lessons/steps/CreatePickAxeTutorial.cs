/*
 * Points at the pickaxe in the craft popup and leaves the making to the player. AddFireStates gets
 * the two fire states and End.
 */
using Brevant;

namespace Torvane;

/// <summary>The player sees where the pickaxe is, and makes it by himself.</summary>
public class CreatePickAxeTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : CampfireTutorial<CreatePickAxeTutorialState>(tutorialPanel, tutorialType)
{
    private const int weaponCraftIndex = 6;

    protected override void AddStates() =>
        AddFireStates(CreatePickAxeTutorialState.ShowNavigatorCraftTableCreate, CreatePickAxeTutorialState.CreatePickAxe, CreatePickAxeTutorialState.End);

    /// <summary>
    /// The fire is listened to until the pointing calls back; there are no words in between, unlike
    /// in CreateAxeTutorial.
    /// </summary>
    protected override void Lead(CraftPopup craftPopup) => PointAtItem(weaponCraftIndex, craftPopup, UnsubscriptionOpenCampFire).Forget(EndLessons);
}

public enum CreatePickAxeTutorialState
{
    CheckCondition = 0,
    ShowNavigatorCraftTableCreate = 1,
    CreatePickAxe = 2,
    CreateFailed = 3,
    End = 4,
}
