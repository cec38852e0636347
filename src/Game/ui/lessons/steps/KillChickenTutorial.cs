using Brevant;

namespace Torvane;

/// <summary>The first prey. For a while nobody has another hunt for whoever has it, so he is sent to his first foe.</summary>
public class KillChickenTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : SearchTutorial<KillChickenTutorialState>(tutorialPanel, tutorialType, "Chicken")
{
    private const string FirstFight = "StrayForRhea";

    /// <summary>He hears of it out in the field, on his way.</summary>
    protected override bool IsHeard => Quests.CheckIsQuestCompelete(Quest) ? Unasked.MayTell : base.IsHeard;

    protected override void EndEnter()
    {
        if (!Quests.CheckIsQuestCompelete(Quest) || Quests.GetCharacterQuest(FirstFight) is not null)
        {
            base.EndEnter();
            return;
        }
        CloseUI(); // no more hens
        Quests.RequestAcceptQuest(FirstFight);
        Say(KillChickenTutorialState.End, base.EndEnter);
    }
}

public enum KillChickenTutorialState
{
    CheckCondition = 0,
    AddQuestKillChicken = 1,
    ShowNavigatorChicken = 2,
    KillChicken = 3,
    End = 4,
}
