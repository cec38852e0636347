/*
 * Wraps the number of a comparison and translates it to and from its symbol.
 */
namespace Toolkit;

/// <summary>A way to compare numbers; 0 is none.</summary>
public readonly struct OperatorType(uint type)
{
    public const uint Total = 6;

    public readonly uint type = type;

    /// <summary>
    /// The symbol of type n is at n - 1, so GreaterEqual, 4, finds "&gt;=" at 3. TryGetOperator
    /// searches from the end, which is why the longer symbols must stay behind the single ones.
    /// </summary>
    private static readonly string[] texts = ["=", ">", "<", ">=", "<=", "!="];

    public static OperatorType Equal => new(1);

    public static OperatorType Greater => new(2);

    public static OperatorType Lesser => new(3);

    public static OperatorType GreaterEqual => new(4);

    public static OperatorType LesserEqual => new(5);

    public static OperatorType NotEqual => new(6);

    public static implicit operator uint(OperatorType operatorType) => operatorType.type;

    public static explicit operator OperatorType(uint type) => new(type);

    public static OperatorType At(uint index) => new(index);

    public static bool TryParse(string? operatorText, out OperatorType operatorType)
    {
        var index = Array.IndexOf(texts, operatorText);
        // An unknown or null text yields Equal along with false, so callers must look at the
        // return value.
        operatorType = index < 0 ? Equal : new OperatorType((uint)index + 1);
        return index >= 0;
    }

    public override string ToString() => type is >= 1 and <= Total ? texts[type - 1] : "";
}
