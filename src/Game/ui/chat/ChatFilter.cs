namespace Torvane;

internal static class ChatFilter
{
    /// <summary>Stars in the place of words that nobody wants to read.</summary>
    public static ChatMessage Apply(ChatMessage message)
    {
        foreach (var word in GameInstance.Singleton.filterWords)
        {
            if (!string.IsNullOrEmpty(word))
                message.message = message.message?.Replace(word, new string('*', word.Length), StringComparison.Ordinal) ?? "";
        }
        return message;
    }
}
