using Engine.Net;

namespace Torvane;

/// <summary>One request to the store: its rule runs in a transaction, its answer leaves on the main thread.</summary>
internal abstract class StoreOperation
{
    /// <summary>Stands alone: neither its refusal nor that of the frame touches the other.</summary>
    public abstract bool IsAside { get; }

    public abstract void Run(StoreSession store);

    public abstract void Answer(bool isKept);
}

internal sealed class StoreOperation<T>(Func<StoreSession, T> rule, RequestAnswer<T> answer, bool aside = false) : StoreOperation where T : new()
{
    private T response = new();
    private bool isDone;
    private bool isRefused;

    public override bool IsAside => aside;

    public override void Run(StoreSession store)
    {
        (response, isDone, isRefused) = (new(), false, false);
        if (aside)
            store.Attempt("aside", () => Decide(store));
        else
            Decide(store);
    }

    /// <summary>Without the others' frame, what this one would have answered isn't so. Only a refusal tells why.</summary>
    public override void Answer(bool isKept)
    {
        var isSuccess = isDone && (isKept || aside);
        answer(isSuccess ? ResponseCode.Success : ResponseCode.Error, isSuccess || isRefused ? response : new());
    }

    private void Decide(StoreSession store)
    {
        try
        {
            response = rule(store);
            isDone = true;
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
