/*
 * Decides when an entry counts as empty and when two items are different pieces; the hand checks
 * and the slot search build on these answers. CharacterStats are compared through Equals, the
 * other entry types by reference with their Empty object, where null counts as empty too.
 * IsEmptySlot asks more of an item: after that test it also needs an amount of at least 1 and an
 * item that GetItem finds.
 */
using System.Diagnostics.CodeAnalysis;

namespace Torvane;

/// <summary>Small questions about entries of a character and about lists of them.</summary>
public static partial class CharacterRelatesDataExtensions
{
    // Empty is one certain object; another with the same values isn't.
    public static bool IsEmpty(this CharacterStats data) => data.Equals(CharacterStats.Empty);

    public static bool IsEmpty([NotNullWhen(false)] this CharacterAttribute? data) => data is null || ReferenceEquals(data, CharacterAttribute.Empty);

    public static bool IsEmpty([NotNullWhen(false)] this CharacterBuff? data) => data is null || ReferenceEquals(data, CharacterBuff.Empty);

    public static bool IsEmpty([NotNullWhen(false)] this CharacterHotkey? data) => data is null || ReferenceEquals(data, CharacterHotkey.Empty);

    /// <summary>
    /// Says nothing about the amount: an item with amount 0 isn't empty here, but its slot is.
    /// </summary>
    public static bool IsEmpty([NotNullWhen(false)] this CharacterItem? data) => data is null || ReferenceEquals(data, CharacterItem.Empty);

    public static bool IsEmpty([NotNullWhen(false)] this CharacterQuest? data) => data is null || ReferenceEquals(data, CharacterQuest.Empty);

    public static bool IsEmpty([NotNullWhen(false)] this CharacterSkill? data) => data is null || ReferenceEquals(data, CharacterSkill.Empty);

    public static bool IsEmpty([NotNullWhen(false)] this CharacterSkillUsage? data) => data is null || ReferenceEquals(data, CharacterSkillUsage.Empty);

    public static bool IsEmpty([NotNullWhen(false)] this CharacterSummon? data) => data is null || ReferenceEquals(data, CharacterSummon.Empty);

    /// <summary>Nothing lies there, or nothing that the game knows.</summary>
    public static bool IsEmptySlot([NotNullWhen(false)] this CharacterItem? data) => data.IsEmpty() || data.amount < 1 || data.GetItem() is null;

    public static bool NotEmptySlot([NotNullWhen(true)] this CharacterItem? data) => !data.IsEmptySlot();

    /// <summary>Whether they are different pieces, whatever their values.</summary>
    public static bool IsDiffer(this CharacterItem? data, CharacterItem? anotherData)
    {
        // One null differs from an item; two nulls don't differ.
        if (data is null || anotherData is null)
            return data is not null || anotherData is not null;
        // Only ids count, so two stacks of the same dataId with different ids differ.
        return data.id != anotherData.id;
    }
}
