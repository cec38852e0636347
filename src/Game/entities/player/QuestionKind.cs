namespace Torvane;

/// <summary>What players ask each other, and answer at once.</summary>
public enum QuestionKind : byte
{
    Trade,
    Duel,
    Party,
    Guild,
}
