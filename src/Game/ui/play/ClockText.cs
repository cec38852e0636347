namespace Brevant;

/// <summary>Tells time where there is little room: "1m 28s" becomes "1:28", "3h 5m" becomes "3h". The text itself stays as it was given.</summary>
public sealed class ClockText : RetoldText
{
    internal static string Tell(string time)
    {
        var end = time.LastIndexOf(' ');
        if (end < 0)
            return time;
        // Each language has a letter of its own for minutes, and seconds follow nothing else.
        return time.EndsWith('s') ? $"{string.Concat(time.TakeWhile(char.IsAsciiDigit))}:{time[(end + 1)..^1].PadLeft(2, '0')}" : time[..end];
    }

    protected override string Retell(string given) => Tell(given);
}
