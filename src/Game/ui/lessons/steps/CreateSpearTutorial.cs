using Brevant;

namespace Torvane;

/// <summary>The first thing of one's own. Its words about what can't be made serve all steps.</summary>
public class CreateSpearTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MakingTutorial<CreateSpearTutorialState>(tutorialPanel, tutorialType, 9, "wooden_spear")
{
    protected override bool IsDone => base.IsDone || Quests.CheckIsQuestCompelete(TutorialType.KillChickenTutorial);

    protected override bool IsOutgrown => Outfit.IsArmed;

    /// <summary>It begins with what the branches are good for.</summary>
    internal static Enum Purpose => CreateSpearTutorialState.ShowNavigatorCraftTableCreate;

    internal override string? TakeThanks(string speaker)
    {
        if (IsDone || IsOutgrown || FindWordsOf(speaker, Purpose) is not { } words)
            return null;
        if (HasBegun)
            return DialogueSystemPopup.Instance is null ? null : GoOnInTalk(words);
        return TutorialManager.Instance.IsExpected && Quests.Told.Add((GameInstance.PlayingCharacter?.CharacterName, Purpose)) ? words : null;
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
