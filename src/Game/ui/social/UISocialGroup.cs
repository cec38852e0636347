namespace Torvane;

/// <summary>The panel of a group, as its rows need it.</summary>
public abstract partial class UISocialGroup : UIBase
{
    /// <summary>Of the player's own group; below 1 if he is in none.</summary>
    public abstract int GetSocialId();

    /// <summary>Below 1: as many as want to.</summary>
    public abstract int GetMaxMemberAmount();

    public abstract bool IsLeader(string characterId);

    public abstract bool CanKick(string characterId);

    public bool OwningCharacterIsLeader() => GameInstance.PlayingCharacter is { } player && IsLeader(player.Id);

    public bool OwningCharacterCanKick() => GameInstance.PlayingCharacter is { } player && CanKick(player.Id);

    public abstract void UpdateOnlineMember(string characterId, bool isOnline);
}
