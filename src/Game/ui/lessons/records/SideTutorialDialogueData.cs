/*
 * Lists side tutorial states, each entry carrying its own lines.
 */
namespace Torvane;

public partial class SideTutorialDialogueData
{
    public List<TutoiralTask> tutorialType = [];
}
