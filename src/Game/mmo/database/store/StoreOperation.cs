using Engine.Net;

namespace Torvane;

/// <summary>One request to the store: its rule runs in a transaction, its answer leaves on the main thread.</summary>
internal abstract class StoreOperation
{
    public abstract void Run(StoreSession store);

    public abstract void Answer(bool isKept);
}

internal sealed class StoreOperation<T>(Func<StoreSession, T> rule, RequestAnswer<T> answer) : StoreOperation where T : new()
{
    private T response = new();
    private bool isRefused;

    public override void Run(StoreSession store)
    {
        (response, isRefused) = (new(), false);
        try
        {
            response = rule(store);
        }
        catch (StoreRefusal refusal)
        {
            isRefused = true;
            if (refusal.Answer is T reason)
                response = reason;
            if (!refusal.IsAlone)
                throw;
        }
    }

    /// <summary>Without the others' frame, what this one would have answered isn't so. Only a refusal tells why.</summary>
    public override void Answer(bool isKept) =>
        answer(isKept && !isRefused ? ResponseCode.Success : ResponseCode.Error, isKept || isRefused ? response : new());
}
