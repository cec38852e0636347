namespace Torvane;

public partial class QuestDataBase : Definition
{
    public QuestPlayerManager.MainQuestDictionary[] mainQuests = [];
    public QuestPlayerManager.SideQuestDictionnary[] sideQuests = [];
    public Quest[] otherQuests = [];
    public Quest[] dailyQuests = [];

    public QuestPlayerManager.MainQuestDictionary[] MainQuests => mainQuests;

    public QuestPlayerManager.SideQuestDictionnary[] SideQuest => sideQuests;

    public Quest[] OtherQuest => otherQuests;

    public Quest[] DailyQuests => dailyQuests;

    public Quest?[] GetMainQuestsList() => Array.ConvertAll(mainQuests, entry => entry.Quest);

    public Quest?[] GetSideQuestList() => Array.ConvertAll(sideQuests, entry => entry.Quest);
}
