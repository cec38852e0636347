/*
 * Ties a side tutorial's type to the one record that holds its lines. Chosen returns that record
 * as a plain StateDialogue, so a reader gets the lines and the boxed state without knowing which
 * state enum is behind them.
 */
namespace Torvane;

/// <summary>A state of a side tutorial: the type says which of the fields counts.</summary>
public partial class TutoiralTask
{
    public ESideTutorialType taskType;
    public SideTutorialIntroduceDailyQuest? SideTutorialIntroduceDailyQuest;
    public SideTutorialWarningItemDropTutorial? SideTutorialWarningItemDropTutorial;
    public SideTutorialWarningLostingEXPTutorialState? SideTutorialWarningLostingEXPTutorial;
    public SideTutorialStorageTutorialState? SideTutorialStorageTutorialState;
    public SideTutorialCraftBagPart1State? SideTutorialCraftBagPart1State;
    public SideTutorialCraftBagPart2State? SideTutorialCraftBagPart2State;
    public SideTutorialHomeActivationtate? HomeActivationTutorial;

    /// <summary>
    /// Null when the type has no arm here or its field was left empty: StorageTutorial with only
    /// HomeActivationTutorial filled gives null, because the other fields are not searched.
    /// </summary>
    internal StateDialogue? Chosen => taskType switch
    {
        ESideTutorialType.IntroduceDailyQuestTutorial => SideTutorialIntroduceDailyQuest,
        ESideTutorialType.WarningItemDropTutorial => SideTutorialWarningItemDropTutorial,
        ESideTutorialType.WarningLostingEXPTutorial => SideTutorialWarningLostingEXPTutorial,
        ESideTutorialType.StorageTutorial => SideTutorialStorageTutorialState,
        ESideTutorialType.CraftBagPart1Tutorial => SideTutorialCraftBagPart1State,
        ESideTutorialType.CraftBagPart2Tutorial => SideTutorialCraftBagPart2State,
        ESideTutorialType.HomeActivationTutorial => HomeActivationTutorial,
        _ => null,
    };
}
