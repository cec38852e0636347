/*
 * Gives MakingTutorial the number 11 and the id of the coat. The same id decides in IsOutgrown
 * whether the player's clothes make the lesson needless.
 */
using Brevant;

namespace Torvane;

/// <summary>A coat of grass.</summary>
public class CreateArmorTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MakingTutorial<CreateArmorTutorialState>(tutorialPanel, tutorialType, 11, Coat)
{
    internal const string Coat = "basic_armor";

    protected override bool IsOutgrown => Outfit.HasNewClothesFor(Coat);
}

public enum CreateArmorTutorialState
{
    CheckCondition = 0,
    ShowNavigatorCraftTableCreateArmor = 1,
    CreateArmor = 2,
    CreateFailed = 3,
    EquipArmor = 4,
    End = 5,
}
