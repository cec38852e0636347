/*
 * States of IntroduceDailyQuestTutorial, which passes over FocusTalkButtonNPC for whoever stands
 * before her.
 */
namespace Torvane;

public enum IntroduceDailyQuestTutorialState
{
    CheckCondition = 0,
    ShowNavigatorNPC = 1,
    FocusTalkButtonNPC = 2,
    IntroduceDailyQuest = 3,
    FocusDailyQuest = 4,
    End = 5,
}
