namespace Toolkit;

/// <summary>
/// Texts to values, and amounts of a currency that is counted in its smallest unit: 18 more digits than the whole one has.
/// </summary>
public static class ConvertUtils
{
    private const int Decimals = 18;
    private const int ShownDecimals = 4;
    private static readonly string zeros = new('0', Decimals);

    public static object? Convert(Type type, string? value)
    {
        if (string.IsNullOrEmpty(value))
            return null;
        return type.IsEnum ? Enum.Parse(type, value) : System.Convert.ChangeType(value, type);
    }

    /// <summary>Whole units with digits in groups.</summary>
    public static string ConvertWei(string? weiCurrency) =>
        WithoutLast(weiCurrency, Decimals) is { } whole ? ToDouble(whole).ToString("N0") : "0";

    public static string ConvertWeiString(string? weiCurrency) => ConvertWei(weiCurrency);

    /// <summary>0 if it doesn't fit.</summary>
    public static int ConvertWeiInt(string? weiCurrency) =>
        int.TryParse(WithoutLast(weiCurrency, Decimals), out var whole) ? whole : 0;

    /// <summary>With the first four decimals.</summary>
    public static float ConvertWeiFloat(string? weiCurrency) =>
        WithoutLast(weiCurrency, Decimals - ShownDecimals) is { } digits ? (float)ToDouble(digits) / 10000 : 0;

    /// <summary>More than 18 decimals are cut off.</summary>
    public static string ConvertEtherToWei(string etherCurrency)
    {
        var parts = etherCurrency.Split('.');
        return parts.Length == 1 ? parts[0] + zeros : (parts[0] + parts[1] + zeros)[..^parts[1].Length];
    }

    private static string? WithoutLast(string? digits, int count) => digits?.Length > count ? digits[..^count] : null;

    private static double ToDouble(string digits) => double.TryParse(digits, out var value) ? value : 0;
}
