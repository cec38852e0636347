using System.Reflection;

namespace Engine.Net;

/// <summary>
/// What both sides of a connection must have alike, made into one number. The program's version only tells who is older when
/// they haven't.
/// </summary>
public readonly record struct Edition(int Number, string Version)
{
    /// <summary>Of a game's messages, the engine's, and the ids and networked objects of the content.</summary>
    public static Edition Of(Assembly game) => new(
        unchecked((WireNumberOf(game) * 31 + WireNumberOf(typeof(Edition).Assembly)) * 31 + Assets.SharedNumber),
        game.GetName().Version!.ToString(3));

    private static int WireNumberOf(Assembly assembly) => assembly.GetCustomAttribute<WireNumberAttribute>()?.Number ?? 0;
}
