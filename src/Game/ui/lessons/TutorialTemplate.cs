namespace Torvane;

/// <summary>A small tutorial around one quest.</summary>
public partial class TutorialTemplate : Definition
{
    /// <summary>Of the game's other quests; also what the template is known by.</summary>
    [Authored] private string questId = "";

    /// <summary>What the player is shown the way to, if anything.</summary>
    [Authored] private string navigatorTrackingId = "";

    [Authored] private ConditionTutorial condition = new();
    [Authored] private string[] startDialogueKey = [];
    [Authored] private string[] endDialogueKey = [];

    public string QuestId => questId;

    public string NavigatorTrackingId => navigatorTrackingId;

    public ConditionTutorial Condition => condition;

    public string[] StartDialogueKey => startDialogueKey;

    public string[] EndDialogueKey => endDialogueKey;

    /// <summary>For whom it is; 0 and an empty text are no limit.</summary>
    public partial class ConditionTutorial
    {
        public int minLevel;
        public int maxLevel;
        public string MapId = "";
        public List<RequireSkill> RequireSkill = [];

        /// <summary>Whoever has one of them needs no lesson.</summary>
        public List<RequireAblility> RequireAbility = [];

        /// <summary>Also for who has done the quest before.</summary>
        public bool IsCanLoop;
    }

    public partial class RequireSkill
    {
        public string RequestSkillId = "";
        public int skillLevel;
    }

    public partial class RequireAblility
    {
        public SpecialAbility RequestAbility;
        public int abilityLevel;
    }
}
