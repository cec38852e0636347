namespace Brevant;

/// <summary>Tells time where there is little room: "1m 28s" becomes "1:28", "3h 5m" becomes "3h". The text itself stays as it was given.</summary>
public sealed class ClockText : RetoldText
{
    protected override string Retell(string given)
    {
        var parts = given.Split(' ');
        return parts is [[.. var minutes, 'm'], [.. var seconds, 's']] ? $"{minutes}:{seconds.PadLeft(2, '0')}" : parts[0];
    }
}
