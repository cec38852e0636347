using System.Globalization;
using Engine;

/// <summary>
/// On a machine that others use as well, whatever takes turns with them is measured in slow motion: everybody's clocks go slower, so
/// there is time for all the work of a second.
/// </summary>
internal sealed class SlowTime(double times, DateTimeOffset start) : TimeProvider
{
    public const string Variable = "SLOW_MOTION";

    public double Times => times;

    /// <summary>As the variable says, for the whole process and those that it starts.</summary>
    public static SlowTime Begin()
    {
        var words = (Environment.GetEnvironmentVariable(Variable) ?? "1").Split(' ');
        var start = words.Length > 1 ? DateTimeOffset.FromUnixTimeMilliseconds(long.Parse(words[1], CultureInfo.InvariantCulture)) : DateTimeOffset.UtcNow;
        Environment.SetEnvironmentVariable(Variable, string.Create(CultureInfo.InvariantCulture, $"{words[0]} {start.ToUnixTimeMilliseconds()}"));
        var slow = new SlowTime(double.Parse(words[0], CultureInfo.InvariantCulture), start);
        Time.Provider = slow;
        return slow;
    }

    public override DateTimeOffset GetUtcNow() => start + (base.GetUtcNow() - start) / times;

    public override long GetTimestamp() => (long)(base.GetTimestamp() / times);
}
