namespace Torvane;

public partial class QuestDataBase : Definition
{
    public NumberedQuest[] mainQuests = [];
    public NumberedQuest[] sideQuests = [];
    public Quest[] otherQuests = [];
    public Quest[] dailyQuests = [];

    public struct NumberedQuest
    {
        public int QuestId;
        public Quest? Quest;
    }

    public NumberedQuest[] MainQuests => mainQuests;

    public NumberedQuest[] SideQuest => sideQuests;

    public Quest[] OtherQuest => otherQuests;

    public Quest[] DailyQuests => dailyQuests;

    public Quest?[] GetMainQuestsList() => Array.ConvertAll(mainQuests, entry => entry.Quest);

    public Quest?[] GetSideQuestList() => Array.ConvertAll(sideQuests, entry => entry.Quest);
}
