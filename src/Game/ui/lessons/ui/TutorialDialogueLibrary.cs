namespace Torvane;

/// <summary>What is said in the lessons. Of two entries for one state the first counts.</summary>
public partial class TutorialDialogueLibrary : Definition
{
    public List<TutorialDialogueData> tutorialDialogueData = [];
    public List<SideTutorialDialogueData> sideTutorialDialogueData = [];

    private Dictionary<Enum, string[]>? mainLines;
    private Dictionary<Enum, string[]>? sideLines;

    /// <summary>The keys of the lines, for a state of any step of the main tutorial.</summary>
    public string[]? GetTutorialDialogueData(Enum tutorialState) =>
        (mainLines ??= Collect(tutorialDialogueData.SelectMany(data => data.tutorialType).Select(task => task.Chosen))).GetValueOrDefault(tutorialState);

    public string[]? GetSideTutorialDialogueData(Enum tutorialState) =>
        (sideLines ??= Collect(sideTutorialDialogueData.SelectMany(data => data.tutorialType).Select(task => task.Chosen))).GetValueOrDefault(tutorialState);

    private static Dictionary<Enum, string[]> Collect(IEnumerable<StateDialogue?> entries)
    {
        var lines = new Dictionary<Enum, string[]>();
        foreach (var entry in entries)
        {
            if (entry is not null)
                lines.TryAdd(entry.State, entry.dialogue);
        }
        return lines;
    }
}
