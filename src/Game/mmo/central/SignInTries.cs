namespace Torvane.MMO;

/// <summary>Counts how often somebody has tried something lately. Passwords are found by trying.</summary>
internal sealed class SignInTries
{
    private const int Most = 5;
    private const double Seconds = 10;

    private readonly Dictionary<string, (double Since, int Count)> tries = [];

    /// <summary>False if it was too often, for any of these.</summary>
    public bool Add(params ReadOnlySpan<string> keys)
    {
        Forget();
        var isAllowed = true;
        foreach (var key in keys)
        {
            var (since, count) = tries.GetValueOrDefault(key, (Time.RealNow, 0));
            tries[key] = (since, count + 1);
            isAllowed &= count < Most;
        }
        return isAllowed;
    }

    private void Forget()
    {
        foreach (var (key, (since, _)) in tries)
        {
            if (Time.RealNow - since > Seconds)
                tries.Remove(key);
        }
    }
}
