/*
 * Reads a bone's name, three angles and an optional move after a slash from one line of text.
 * Parse only wraps TryParse and turns its false into a FormatException.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Engine.Pictures;

/// <summary>One bone of a key pose, written "Name pitch yaw roll [/ x y z]": degrees, and how far it is moved.</summary>
public readonly record struct BoneTurn(string Bone, Vector3 Turn, Vector3? Move) : IParsable<BoneTurn>
{
    public static BoneTurn Parse(string text, IFormatProvider? provider) =>
        TryParse(text, provider, out var turn)
            ? turn
            : throw new FormatException($"'{text}' is not 'bone pitch yaw roll [/ x y z]'");

    public static bool TryParse([NotNullWhen(true)] string? text, IFormatProvider? provider, out BoneTurn turn)
    {
        turn = default;
        var parts = new TextParts(text);
        var name = parts.Word().ToString();
        if (name.Length == 0 || !Read(ref parts, out var angles))
            return false;
        // Null tells "no slash given" apart from a move of zero.
        Vector3? move = null;
        if (parts.Skip('/'))
        {
            if (!Read(ref parts, out var distance))
                return false;
            move = distance;
        }
        turn = new BoneTurn(name, angles, move);
        // Text left over makes the whole entry fail, although the turn is already filled in;
        // callers must go by the result.
        return parts.IsAtEnd;
    }

    private static bool Read(ref TextParts parts, out Vector3 vector)
    {
        // The numbers are read only up to the first that fails, so the rest need a value
        // beforehand.
        vector = default;
        return parts.Number(out vector.X) && parts.Number(out vector.Y) && parts.Number(out vector.Z);
    }
}
