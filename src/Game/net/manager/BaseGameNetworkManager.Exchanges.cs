namespace Torvane;

// What players exchange with whoever keeps accounts and records.
public abstract partial class BaseGameNetworkManager
{
    /// <summary>Takes from the character, asks the database, and gives what is gained; if it refuses, what was taken comes back.</summary>
    /// <param name="take">False if the character can't.</param>
    public virtual async Task<(bool IsKept, T? Answer)> Exchange<T>(
        IPlayerCharacterData character, Func<bool>? take, [Exchanged] Func<Task<DatabaseApiResult<T>>> ask, Action? giveBack = null,
        Action<IPlayerCharacterData>? gain = null)
        where T : struct
    {
        if (take?.Invoke() == false)
            return (false, null);
        var answer = await ask();
        if (!answer.IsSuccess)
        {
            giveBack?.Invoke();
            return (false, null);
        }
        gain?.Invoke(character);
        return (true, answer.Response);
    }
}
