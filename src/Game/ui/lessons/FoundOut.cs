namespace Torvane;

/// <summary>What each character has found out by himself, as the device remembers it. No lesson leads him there again.</summary>
public static class FoundOut
{
    public const string Eating = nameof(Eating);
    public const string Drinking = nameof(Drinking);
    public const string Storing = nameof(Storing);
    public const string Home = nameof(Home);
    public const string Bag = nameof(Bag);
    public const string HelpsHimself = nameof(HelpsHimself);

    internal const string Key = "foundOut";

    public static bool Knows(string deed) => LessonMemory.Read<string>(Key).Contains(Name(deed));

    public static void Note(string deed)
    {
        var known = LessonMemory.Read<string>(Key);
        if (known.Contains(Name(deed)))
            return;
        known.Add(Name(deed));
        LessonMemory.Write(Key, known);
    }

    /// <summary>Only for what the player uses himself: when he is hungry he eats without being asked.</summary>
    public static void NoteUse(BaseItem item)
    {
        if (item is FoodItem)
            Note(Eating);
        else if (item is WaterWithContainerItem)
            Note(Drinking);
    }

    // Names may have spaces, deeds have none.
    internal static bool IsOf(string characterName, string known) =>
        known.LastIndexOf(' ') == characterName.Length && known.StartsWith(characterName, StringComparison.Ordinal);

    private static string Name(string deed) => $"{GameInstance.PlayingCharacter?.CharacterName} {deed}";
}
