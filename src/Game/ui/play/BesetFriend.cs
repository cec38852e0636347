/*
 * Asks the current player's controller each frame whether the row's member is beset, and switches
 * the mark to match.
 */
using Torvane;

namespace Brevant;

/// <summary>Marks the row of a member of the party whom beasts attack.</summary>
public sealed class BesetFriend : Component
{
    [Authored] private UISocialCharacter member = null!;
    [Authored] private GameObject mark = null!;

    public static bool IsBeset(BasePlayerCharacterEntity friend) =>
        PlayerCharacterController.Current is { } controller && controller.IsBeset(friend);

    /// <summary>
    /// Whoever isn't found among the subscribed characters counts as not beset, so his mark goes
    /// off.
    /// </summary>
    protected override void OnFrame() => mark.SetActive(
        GameInstance.ClientCharacterHandlers?.TryGetSubscribedPlayerCharacterById(member.Data.id ?? "", out var found) == true
        && found is BasePlayerCharacterEntity friend && friend.Exists() && IsBeset(friend));
}
