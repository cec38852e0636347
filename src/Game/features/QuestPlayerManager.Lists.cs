namespace Torvane;

// How lessons' quests are listed.
public partial class QuestPlayerManager
{
    public struct MainQuestDictionary
    {
        public TutorialType QuestId;
        public Quest? Quest;
    }

    /// <summary>The quest of a step of a side tutorial.</summary>
    public struct SideQuestDictionnary
    {
        public ESideTutorialType QuestId;
        public Quest? Quest;
    }
}
