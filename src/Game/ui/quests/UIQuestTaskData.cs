namespace Torvane;

/// <summary>One thing to do, and how far it has come.</summary>
public struct UIQuestTaskData(QuestTask questTask, int progress)
{
    public QuestTask questTask = questTask;
    public int progress = progress;
}
