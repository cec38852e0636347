using Torvane;

namespace Brevant;

/// <summary>Marks the row of the member of the party with whom the player goes along.</summary>
public sealed class FollowedFriend : Component
{
    [Authored] private UISocialCharacter member = null!;
    [Authored] private GameObject mark = null!;

    protected override void OnFrame() =>
        mark.SetActive(member.FindCharacter() is { } friend && friend.Exists() && PlayerCharacterController.Current?.IsGoingWith(friend) == true);
}
