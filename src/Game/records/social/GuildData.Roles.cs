/*
 * Tracks which role each guild member has and what that role permits. Roles are indexes into the
 * roles list, and memberRoles maps a character's id to one of them. Changes go through
 * SetMemberRole or SetLeader, which keep role 0 from being handed to others. Permission checks go
 * through GetMemberRole and then GetRole, both of which have an answer even when nothing is
 * stored.
 */
namespace Torvane;

// Role 0 is the leader's alone; the highest one is the lowest rank.
public partial class GuildData
{
    public const byte LeaderRole = 0;

    public List<GuildRoleData> roles = [];
    public Dictionary<string, byte> memberRoles = [];

    /// <summary>
    /// Five roles give 4. With none or one it is 1, which is not in the list but keeps members
    /// apart from the leader; GetRole then answers with its built-in "Member".
    /// </summary>
    public byte LowestMemberRole => roles.Count < 2 ? (byte)1 : (byte)(roles.Count - 1);

    /// <summary>Somebody who is a member already gets the lowest role again.</summary>
    public override void AddMember(SocialCharacterData memberData) => AddMember(memberData, DefaultRole(memberData.id));

    public void AddMember(SocialCharacterData memberData, byte guildRole)
    {
        // The member must be in before the role is set, as SetMemberRole ignores anyone who isn't
        // a member.
        base.AddMember(memberData);
        SetMemberRole(memberData.id, guildRole);
    }

    public void AddMember(BasePlayerCharacterEntity playerCharacterEntity, byte guildRole) =>
        AddMember(SocialCharacterData.Create(playerCharacterEntity), guildRole);

    public void UpdateMember(SocialCharacterData memberData, byte guildRole)
    {
        UpdateMember(memberData);
        SetMemberRole(memberData.id, guildRole);
    }

    public override bool RemoveMember(string characterId)
    {
        memberRoles.Remove(characterId);
        return base.RemoveMember(characterId);
    }

    public override void ClearMembers()
    {
        memberRoles.Clear();
        base.ClearMembers();
    }

    public override void SetLeader(string characterId)
    {
        if (!IsMember(characterId))
            return;
        // The old leader steps down before leaderId changes, as his id is lost afterwards. If the
        // same member is named again, the last line gives him role 0 back.
        if (IsMember(leaderId))
            memberRoles[leaderId] = LowestMemberRole;
        leaderId = characterId;
        memberRoles[leaderId] = LeaderRole;
    }

    public bool IsRoleAvailable(byte guildRole) => guildRole < roles.Count;

    public List<GuildRoleData> GetRoles() => roles;

    public GuildRoleData GetRole(byte guildRole)
    {
        // Guilds without a matching entry still work: role 0 may do everything, any other gets a
        // role with no permission set.
        if (IsRoleAvailable(guildRole))
            return roles[guildRole];
        return guildRole == LeaderRole
            ? new GuildRoleData { roleName = "Master", canInvite = true, canKick = true, canUseStorage = true }
            : new GuildRoleData { roleName = "Member" };
    }

    public void SetRole(byte guildRole, GuildRoleData role)
    {
        if (IsRoleAvailable(guildRole))
            roles[guildRole] = role;
    }

    public byte GetMemberRole(string characterId)
    {
        if (!memberRoles.TryGetValue(characterId, out var role))
            return DefaultRole(characterId);
        // A stored role 0 doesn't make a leader. It is lowered and written back, so with three
        // roles such a member has 2 from then on.
        if (role == LeaderRole && !IsLeader(characterId))
            memberRoles[characterId] = role = LowestMemberRole;
        return role;
    }

    public void SetMemberRole(string characterId, byte guildRole)
    {
        if (!IsMember(characterId))
            return;
        // Neither an unknown role nor the leader's can be assigned. With three roles, asking for 7
        // or 0 gives an ordinary member 2, while the leader gets 0.
        if (!IsRoleAvailable(guildRole) || guildRole == LeaderRole)
            guildRole = DefaultRole(characterId);
        memberRoles[characterId] = guildRole;
    }

    /// <summary>
    /// Only what is stored, without the default and the correction of GetMemberRole.
    /// </summary>
    public bool TryGetMemberRole(string characterId, out byte role) => memberRoles.TryGetValue(characterId, out role);

    public bool CanInvite(string characterId) => GetRole(GetMemberRole(characterId)).canInvite;

    public bool CanKick(string characterId) => GetRole(GetMemberRole(characterId)).canKick;

    public bool CanUseStorage(string characterId) => GetRole(GetMemberRole(characterId)).canUseStorage;

    public byte ShareExpPercentage(string characterId) => GetRole(GetMemberRole(characterId)).shareExpPercentage;

    /// <summary>
    /// The two arrays run in parallel: the role at an index belongs to the member at the same
    /// index.
    /// </summary>
    public void GetSortedMembers(out SocialCharacterData[] sortedMembers, out byte[] sortedMemberRoles)
    {
        sortedMembers = [.. SortMembers()];
        sortedMemberRoles = new byte[sortedMembers.Length];
        for (var i = 0; i < sortedMembers.Length; i++)
        {
            var id = sortedMembers[i].id;
            // The leader is shown with role 0 whatever is stored for him, and a member without an
            // entry with the lowest.
            sortedMemberRoles[i] = IsLeader(id) ? LeaderRole : memberRoles.GetValueOrDefault(id, LowestMemberRole);
        }
    }

    private byte DefaultRole(string characterId) => IsLeader(characterId) ? LeaderRole : LowestMemberRole;
}
