/*
 * Adds to a group the two sharing choices of a party and the rules on who may invite or kick.
 * Limits and permissions come from the shared social setting, not from the party itself.
 */
namespace Torvane;

public partial class PartyData : SocialGroupData
{
    /// <summary>Of the reward for a monster.</summary>
    public bool shareExp;

    /// <summary>Gold and currencies of that reward, too.</summary>
    public bool shareItem;

    public PartyData() { }

    /// <summary>
    /// The base constructor adds the leader before the sharing choices are set.
    /// </summary>
    public PartyData(int id, bool shareExp, bool shareItem, string leaderId) : base(id, leaderId) => Setting(shareExp, shareItem);

    /// <summary>
    /// The leader is a member by id already, so this call fills in details.
    /// </summary>
    public PartyData(int id, bool shareExp, bool shareItem, SocialCharacterData leaderCharacter)
        : this(id, shareExp, shareItem, leaderCharacter.id) =>
        AddMember(leaderCharacter);

    public void Setting(bool shareExp, bool shareItem)
    {
        this.shareExp = shareExp;
        this.shareItem = shareItem;
    }

    public int MaxMember() => SystemSetting.MaxPartyMember;

    /// <summary>
    /// With the setting on, the answer is true whatever the id is.
    /// </summary>
    public bool CanInvite(string characterId) => IsLeader(characterId) || SystemSetting.PartyMemberCanInvite;

    public bool CanKick(string characterId) => IsLeader(characterId) || SystemSetting.PartyMemberCanKick;

    public void GetSortedMembers(out SocialCharacterData[] sortedMembers)
    {
        // An empty party counts as sorted; its result is an empty array.
        if (members.Count == 0 || IsMember(leaderId))
        {
            sortedMembers = [.. SortMembers()];
            return;
        }
        Log.Error($"leader <{leaderId}> id not exit in dictionary 'members'");
        sortedMembers = new SocialCharacterData[members.Count];
    }
}
