using Brevant;

namespace Torvane;

/// <summary>The first thing of one's own. Its words about what can't be made serve all steps.</summary>
public class CreateSpearTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MakingTutorial<CreateSpearTutorialState>(tutorialPanel, tutorialType, 9, "wooden_spear")
{
    protected override bool IsDone => base.IsDone || Quests.CheckIsQuestCompelete(TutorialType.KillChickenTutorial);

    protected override bool IsOutgrown => Outfit.IsArmed;

    /// <summary>It begins with what the branches are good for.</summary>
    internal override string? TakeThanks(string speaker)
    {
        var told = (GameInstance.PlayingCharacter?.CharacterName, (Enum)FirstState);
        if (HasBegun || IsDone || IsOutgrown || !TutorialManager.Instance.IsExpected || FindWordsOf(speaker, FirstState) is not { } words || !Quests.Told.Add(told))
            return null;
        return words;
    }

    protected override void OnOrdered() => SaveTutorialState(CreateSpearTutorialState.EquipSpear);
}

public enum CreateSpearTutorialState
{
    CheckCondition = 0,
    ShowNavigatorCraftTableCreate = 1,
    CreateSpear = 2,
    CreateFailed = 3,
    EquipSpear = 4,
    End = 5,
}
