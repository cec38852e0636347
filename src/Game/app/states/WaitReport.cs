namespace Torvane;

/// <summary>Tells in the log who waits for whom, and since when, if it takes long.</summary>
internal sealed class WaitReport
{
    private const double FirstAfter = 5;

    public async Task Until(string who, string what, Func<bool> isThere)
    {
        var since = Time.UnscaledNow;
        var next = FirstAfter;
        while (!isThere())
        {
            if (Time.UnscaledNow - since > next)
            {
                Log.Warning($"{who} has waited for {what} for {next:0} s");
                next *= 2;
            }
            await Wait.Frame;
        }
    }
}
