/*
 * Wraps an edge's stored direction number, giving names to its values and localized text through
 * ToString.
 */
using Brevant;

namespace Toolkit;

public readonly struct EdgeDirectionType(uint index)
{
    public const uint Total = 3;

    public readonly uint index = index;

    /// <summary>
    /// Looked up by index, so the order must match the properties above the operators: 1 gives
    /// Forward. An index of 3 or more makes ToString throw.
    /// </summary>
    private static readonly string[] keys = ["BothWay", "Forward", "Backward"];

    public EdgeDirectionType(int index) : this((uint)index) { }

    public static EdgeDirectionType BothWay => new(0u);

    public static EdgeDirectionType Forward => new(1u);

    public static EdgeDirectionType Backward => new(2u);

    public static implicit operator uint(EdgeDirectionType direction) => direction.index;

    public static explicit operator EdgeDirectionType(uint index) => new(index);

    public static explicit operator EdgeDirectionType(int index) => new(index);

    public override string ToString() => LocalizationSystem.GetText(keys[index]);
}
