/*
 * Keeps a list of dialogs; GetDialogs returns the list itself, so a caller's changes stay in it.
 */
namespace Torvane;

public partial class NpcDialogGraph : Definition
{
    public List<BaseNpcDialog> dialogs = [];

    public List<BaseNpcDialog> GetDialogs() => dialogs;
}
