/*
 * Wraps one set of tasks, because Quest holds an array of sets; null is read as no tasks.
 */
namespace Torvane;

public partial struct QuestTasks
{
    public QuestTask[]? tasks;
}
