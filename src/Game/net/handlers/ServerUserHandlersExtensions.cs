using System.Diagnostics.CodeAnalysis;

namespace Torvane;

// A character as the kind that the caller needs, if it is one and still there.
public static partial class ServerUserHandlersExtensions
{
    public static bool TryGetConnectionIdByName(this IServerUserHandlers handlers, string? name, out long connectionId)
    {
        connectionId = -1;
        return !string.IsNullOrEmpty(name) && handlers.TryGetPlayerCharacterByName(name, out var character)
            && handlers.TryGetConnectionId(character.Id, out connectionId);
    }

    public static bool TryGetPlayerCharacter<T>(this IServerUserHandlers handlers, long connectionId, [NotNullWhen(true)] out T? playerCharacter)
        where T : class, IPlayerCharacterData
    {
        playerCharacter = handlers.TryGetPlayerCharacter(connectionId, out var character) ? character as T : null;
        return playerCharacter.Exists();
    }

    public static bool TryGetPlayerCharacterById<T>(this IServerUserHandlers handlers, string? id, [NotNullWhen(true)] out T? playerCharacter)
        where T : class, IPlayerCharacterData
    {
        playerCharacter = !string.IsNullOrEmpty(id) && handlers.TryGetPlayerCharacterById(id, out var character) ? character as T : null;
        return playerCharacter.Exists();
    }

    public static bool TryGetPlayerCharacterByName<T>(this IServerUserHandlers handlers, string? name, [NotNullWhen(true)] out T? playerCharacter)
        where T : class, IPlayerCharacterData
    {
        playerCharacter = !string.IsNullOrEmpty(name) && handlers.TryGetPlayerCharacterByName(name, out var character) ? character as T : null;
        return playerCharacter.Exists();
    }
}
