/*
 * Turns a quest's objective counts and finished talks into flat text and back. Objectives are
 * written as "objective:count;" and talks as "index;", so a count of 3 for 12 and of 1 for 0 gives
 * "12:3;0:1;". Each reader empties the record's own collection, fills it in place and returns that
 * same collection, not a copy.
 */
using System.Globalization;
using System.Text;

namespace Torvane;

// For stores that keep the counts and the talks as text.
public partial class CharacterQuest
{
    public string WriteObjectives()
    {
        var text = new StringBuilder();
        foreach (var (objective, count) in ObjectiveCompleted)
            text.Append(objective).Append(':').Append(count).Append(';');
        return text.ToString();
    }

    public Dictionary<int, int> ReadObjectives(string objectives)
    {
        ObjectiveCompleted.Clear();
        foreach (var pair in objectives.Split(';', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = pair.Split(':');
            // A piece without exactly one ':' is passed over, but two parts that are no numbers
            // throw. If an objective comes twice, the later count wins.
            if (parts.Length == 2)
                ObjectiveCompleted[int.Parse(parts[0], CultureInfo.InvariantCulture)] = int.Parse(parts[1], CultureInfo.InvariantCulture);
        }
        return ObjectiveCompleted;
    }

    public string WriteCompletedTasks()
    {
        var text = new StringBuilder();
        foreach (var task in CompletedTasks)
            text.Append(task).Append(';');
        return text.ToString();
    }

    public List<int> ReadCompletedTasks(string completedTasks)
    {
        CompletedTasks.Clear();
        // The text ends in ';', which would leave an empty last piece for int.Parse to throw on.
        foreach (var task in completedTasks.Split(';', StringSplitOptions.RemoveEmptyEntries))
            CompletedTasks.Add(int.Parse(task, CultureInfo.InvariantCulture));
        return CompletedTasks;
    }
}
