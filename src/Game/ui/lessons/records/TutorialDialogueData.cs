/*
 * Lists main tutorial states, each entry carrying its own lines.
 */
namespace Torvane;

public partial class TutorialDialogueData
{
    public List<TutorialTask> tutorialType = [];
}
