/*
 * Takes a condition apart: TryGetOperator finds which operator the text contains, and
 * TryConvertOperationCondition splits the text there into a key and a whole number.
 */
namespace Toolkit;

/// <summary>Reads conditions such as "hp>=10".</summary>
public static class OperatorExtension
{
    public static bool TryGetOperator(string? text, out OperatorType output)
    {
        // The longer ones first: they contain the others.
        for (var type = string.IsNullOrEmpty(text) ? 0 : OperatorType.Total; type > 0; type--)
        {
            output = OperatorType.At(type);
            if (text!.Contains(output.ToString(), StringComparison.Ordinal))
                return true;
        }
        output = default;
        return false;
    }

    public static bool TryConvertOperationCondition(string? text, out string key, out OperatorType operatorType, out int value)
    {
        (key, value) = ("", 0);
        if (!TryGetOperator(text, out operatorType))
            return false;
        // "hp>=10" gives "hp" and "10". Empty pieces are dropped, so ">=10" leaves only one and
        // fails below.
        var parts = text!.Split(operatorType.ToString(), StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length < 2)
            return false;
        key = parts[0];
        return int.TryParse(parts[1], out value);
    }
}
