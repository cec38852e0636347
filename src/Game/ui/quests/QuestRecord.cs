namespace Torvane;

public partial class UIQuestNotificationManager
{
    /// <summary>How a quest stood when it was last looked at.</summary>
    public class QuestRecord
    {
        public int dataId;
        public bool isComplete;
        public List<QuestTaskRecord> tasks = [];
    }

    public class QuestTaskRecord
    {
        public int progress;
        public bool isComplete;
    }
}
