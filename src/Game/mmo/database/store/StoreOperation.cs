using Engine.Net;

namespace Torvane;

/// <summary>One request to the store: its rule runs in a transaction, its answer leaves on the main thread.</summary>
internal abstract class StoreOperation
{
    public abstract void Run(StoreSession store);

    public abstract void Answer(bool isKept);
}

/// <param name="aside">Nobody relies on it: refused, it leaves the rest of the frame as it is.</param>
internal sealed class StoreOperation<T>(Func<StoreSession, T> rule, RequestAnswer<T> answer, bool aside = false) : StoreOperation where T : new()
{
    private T response = new();
    private bool isRefused;

    public override void Run(StoreSession store)
    {
        (response, isRefused) = (new(), false);
        if (aside)
            isRefused = !store.Attempt("aside", () => Decide(store));
        else
            Decide(store);
    }

    /// <summary>Without the others' frame, what this one would have answered isn't so. Only a refusal tells why.</summary>
    public override void Answer(bool isKept) =>
        answer(isKept && !isRefused ? ResponseCode.Success : ResponseCode.Error, isKept || isRefused ? response : new());

    private void Decide(StoreSession store)
    {
        try
        {
            response = rule(store);
        }
        catch (StoreRefusal refusal)
        {
            isRefused = true;
            if (refusal.Answer is T reason)
                response = reason;
            throw;
        }
    }
}
