/*
 * Keeps and runs the actions for entering a dialog, in one list for the client and one for the
 * server. The Do methods don't ask whether an action is possible, so the matching IsPass method
 * has to be awaited first. The single fields are only a source for the lists: Validate empties
 * them through Move.
 */
namespace Torvane;

// What happens when a player gets there. All actions must be possible before any of them runs.
public abstract partial class BaseNpcDialog
{
    public BaseNpcDialogAction? enterDialogActionOnClient;
    public List<BaseNpcDialogAction> enterDialogActionsOnClient = [];
    public BaseNpcDialogAction? enterDialogActionOnServer;
    public List<BaseNpcDialogAction> enterDialogActionsOnServer = [];

    public List<BaseNpcDialogAction> EnterDialogActionsOnClient => enterDialogActionsOnClient;

    public List<BaseNpcDialogAction> EnterDialogActionsOnServer => enterDialogActionsOnServer;

    public Task<bool> IsPassEnterDialogActionConditionsOnClient(IPlayerCharacterData player) => ArePossible(enterDialogActionsOnClient, player);

    public Task<bool> IsPassEnterDialogActionConditionsOnServer(IPlayerCharacterData player) => ArePossible(enterDialogActionsOnServer, player);

    public Task DoEnterDialogActionsOnClient(IPlayerCharacterData player) => DoAll(enterDialogActionsOnClient, player);

    public Task DoEnterDialogActionsOnServer(IPlayerCharacterData player) => DoAll(enterDialogActionsOnServer, player);

    /// <summary>
    /// The checks are started without waiting for one another; an empty list passes.
    /// </summary>
    private static async Task<bool> ArePossible(List<BaseNpcDialogAction> actions, IPlayerCharacterData player) =>
        Array.TrueForAll(await Task.WhenAll(actions.Select(action => action.IsPass(player))), isPossible => isPossible);

    /// <summary>
    /// Actions start in list order, but none waits for the one before it to finish.
    /// </summary>
    private static Task DoAll(List<BaseNpcDialogAction> actions, IPlayerCharacterData player) =>
        Task.WhenAll(actions.Select(action => action.DoAction(player)));

    /// <summary>
    /// Clearing the field keeps a second Validate from adding the same action again. The result
    /// tells whether anything was moved.
    /// </summary>
    private static bool Move(ref BaseNpcDialogAction? former, List<BaseNpcDialogAction> actions)
    {
        if (!former.Exists())
            return false;
        actions.Add(former);
        former = null;
        return true;
    }
}
