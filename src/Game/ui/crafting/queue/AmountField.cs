using System.Globalization;

namespace Torvane;

internal static class AmountField
{
    /// <summary>1 if there is no field or no number in it.</summary>
    public static int ReadAmount(this InputFieldWrapper? field) =>
        int.TryParse(field?.text, CultureInfo.InvariantCulture, out var amount) ? amount : 1;
}
