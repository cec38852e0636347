/*
 * Keeps a group's id, its leader and its members by character id, as the base of parties and
 * guilds. Members come in through AddMember, are replaced by UpdateMember and go through
 * RemoveMember or ClearMembers; UpdateSocialGroupMember maps a received message onto these four.
 * They are virtual, so a subclass can add its own work and still be reached by messages. The
 * leader is just an id beside the dictionary, and the two are not tied together on removal.
 */
using Engine.Net;

namespace Torvane;

/// <summary>A party or a guild: its leader and its members.</summary>
public partial class SocialGroupData : INetRecord
{
    public int id;
    public string leaderId = "";

    /// <summary>By character id. Public, so that the database gets them.</summary>
    public Dictionary<string, SocialCharacterData> members = [];

    public SocialGroupData() { }

    public SocialGroupData(int id) => this.id = id;

    /// <summary>
    /// AddMember is virtual, so an override runs here before the body of the subclass's
    /// constructor.
    /// </summary>
    public SocialGroupData(int id, string leaderId) : this(id)
    {
        this.leaderId = leaderId;
        AddMember(new SocialCharacterData { id = leaderId });
    }

    /// <summary>
    /// Fetched from the game instance at each use, so that instance must exist before a limit or
    /// permission is asked for.
    /// </summary>
    public static SocialSystemSetting SystemSetting => GameInstance.Singleton.SocialSystemSetting;

    public SocialCharacterData CreateMemberData(BasePlayerCharacterEntity playerCharacterEntity) => SocialCharacterData.Create(playerCharacterEntity);

    public void AddMember(BasePlayerCharacterEntity playerCharacterEntity) => AddMember(SocialCharacterData.Create(playerCharacterEntity));

    /// <summary>Of somebody who is a member already, only name, class and level are taken over.</summary>
    public virtual void AddMember(SocialCharacterData memberData)
    {
        // The known record is a copy of the struct, hence the write back below. If it has party 7
        // and 50 health and the new data says level 12, the stored record gets level 12 and keeps
        // party 7 and 50 health.
        if (members.TryGetValue(memberData.id, out var known))
        {
            known.characterName = memberData.characterName;
            known.dataId = memberData.dataId;
            known.level = memberData.level;
            memberData = known;
        }
        members[memberData.id] = memberData;
    }

    public void UpdateMember(BasePlayerCharacterEntity playerCharacterEntity) => UpdateMember(SocialCharacterData.Create(playerCharacterEntity));

    /// <summary>
    /// Replaces the whole record, unlike AddMember, and ignores somebody who isn't a member. A late
    /// update therefore can't bring back a member who was removed.
    /// </summary>
    public virtual void UpdateMember(SocialCharacterData memberData)
    {
        if (IsMember(memberData.id))
            members[memberData.id] = memberData;
    }

    /// <summary>
    /// Leaves leaderId alone even if the leader goes, after which GetLeader throws until a member
    /// is set as leader.
    /// </summary>
    public virtual bool RemoveMember(string characterId) => members.Remove(characterId);

    public virtual void ClearMembers() => members.Clear();

    /// <summary>False if the message is for another group.</summary>
    public bool UpdateSocialGroupMember(UpdateSocialMemberMessage message)
    {
        // Nothing is changed for a foreign id, so a caller can offer one message to several
        // groups.
        if (message.socialId != id)
            return false;
        switch (message.type)
        {
            case UpdateSocialMemberMessage.UpdateType.Add:
                AddMember(message.character);
                break;
            case UpdateSocialMemberMessage.UpdateType.Update:
                UpdateMember(message.character);
                break;
            case UpdateSocialMemberMessage.UpdateType.Remove:
                // Of the character in the message, removal uses the id alone.
                RemoveMember(message.character.id);
                break;
            case UpdateSocialMemberMessage.UpdateType.Clear:
                ClearMembers();
                break;
        }
        // Means that the message was meant for this group, not that something changed: an update
        // for an unknown member gives true as well.
        return true;
    }

    public bool IsMember(string characterId) => members.ContainsKey(characterId);

    public bool ContainsMemberId(string characterId) => IsMember(characterId);

    public int CountMember() => members.Count;

    public string[] GetMemberIds() => [.. members.Keys];

    /// <summary>
    /// A new array of copied structs; changing an element doesn't change the group.
    /// </summary>
    public SocialCharacterData[] GetMembers() => [.. members.Values];

    public bool TryGetMember(string id, out SocialCharacterData result) => members.TryGetValue(id, out result);

    /// <summary>
    /// Throws if the id is unknown. Use TryGetMember where that can happen.
    /// </summary>
    public SocialCharacterData GetMember(string id) => members[id];

    public SocialCharacterData GetLeader() => GetMember(leaderId);

    public bool IsLeader(string characterId) => characterId == leaderId;

    /// <summary>
    /// Somebody who isn't a member is ignored without notice, so add the member first.
    /// </summary>
    public virtual void SetLeader(string characterId)
    {
        if (IsMember(characterId))
            leaderId = characterId;
    }

    public virtual void Serialize(NetWriter writer)
    {
        writer.WriteInt(id);
        writer.WriteString(leaderId);
        writer.WriteMap(members);
    }

    public virtual void Deserialize(NetReader reader)
    {
        id = reader.ReadInt();
        leaderId = reader.ReadString();
        members = reader.ReadMap<string, SocialCharacterData>();
    }

    /// <summary>The leader, if there is one, then who is online, then the others.</summary>
    protected IEnumerable<SocialCharacterData> SortMembers()
    {
        var online = GameInstance.ClientOnlineCharacterHandlers;
        // Keys are 0 for the leader, 1 for online and 2 for the others; equal keys keep the
        // dictionary's order. Without an online handler all but the leader get 2. The sort runs
        // when the result is enumerated, so copy it before changing the members.
        return members.Values.OrderBy(member => IsLeader(member.id) ? 0 : online?.IsCharacterOnline(member.id) == true ? 1 : 2);
    }
}
