/*
 * Connects the ports of a conversation graph to this dialog: SetDialogByPort turns a port's name
 * into an answer or a named follow-up and stores the target node there.
 */
using System.Globalization;

namespace Torvane;

// For whoever draws conversations.
public partial class NpcDialog
{
    /// <summary>
    /// The trailing space parts the field's name from the position of the answer: in "menus 2" the
    /// digits after it give index 2.
    /// </summary>
    private const string MenuPort = "menus ";

    protected internal override void SetDialogByPort(NodePort from, NodePort? to)
    {
        if (from.node != this)
            return;
        // A port that leads nowhere gives null, which clears the field.
        var target = to?.node;
        // NumberStyles.None takes bare digits only, so no negative index gets through, and a
        // position past the last answer is ignored.
        if (from.fieldName.Contains(MenuPort, StringComparison.Ordinal)
            && int.TryParse(from.fieldName.AsSpan(from.fieldName.IndexOf(' ') + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var index)
            && index < menus.Length)
            menus[index].dialog = target;
        switch (from.fieldName)
        {
            case nameof(questAcceptedDialog): questAcceptedDialog = target; break;
            case nameof(questDeclinedDialog): questDeclinedDialog = target; break;
            case nameof(questAbandonedDialog): questAbandonedDialog = target; break;
            case nameof(questCompletedDialog): questCompletedDialog = target; break;
            case nameof(craftDoneDialog): craftDoneDialog = target; break;
            case nameof(craftItemWillOverwhelmingDialog): craftItemWillOverwhelmingDialog = target; break;
            case nameof(craftNotMeetRequirementsDialog): craftNotMeetRequirementsDialog = target; break;
            case nameof(craftCancelDialog): craftCancelDialog = target; break;
            case nameof(saveRespawnConfirmDialog): saveRespawnConfirmDialog = target; break;
            case nameof(saveRespawnCancelDialog): saveRespawnCancelDialog = target; break;
            case nameof(warpCancelDialog): warpCancelDialog = target; break;
            case nameof(refineItemCancelDialog): refineItemCancelDialog = target; break;
            case nameof(storageCancelDialog): storageCancelDialog = target; break;
            case nameof(repairItemCancelDialog): repairItemCancelDialog = target; break;
        }
    }
}
