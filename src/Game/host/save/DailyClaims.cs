namespace Torvane;

/// <summary>The days of one month on which somebody has claimed. Time only goes on: before the last of them nothing can be claimed any more.</summary>
internal readonly record struct DailyClaims(int Month, int Days)
{
    public static DailyClaims Later(DailyClaims one, DailyClaims other) =>
        (one.Month, (uint)one.Days).CompareTo((other.Month, (uint)other.Days)) < 0 ? other : one;

    public bool Has(DateTime date, int day)
    {
        var month = ToMonth(date);
        return month < Month || month == Month && (Days >> (day - 1) & 1) != 0;
    }

    /// <summary>Null if that day's reward, or that of a later day, has been given already.</summary>
    public DailyClaims? Add(DateTime date)
    {
        var month = ToMonth(date);
        if (month > Month)
            return new(month, 1 << (date.Day - 1));
        return month < Month || (uint)Days >> (date.Day - 1) != 0 ? null : this with { Days = Days | 1 << (date.Day - 1) };
    }

    private static int ToMonth(DateTime date) => date.Year * 100 + date.Month;
}
