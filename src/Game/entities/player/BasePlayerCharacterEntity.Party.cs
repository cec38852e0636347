namespace Torvane;

// Whoever goes through the land together. On the server.
public abstract partial class BasePlayerCharacterEntity
{
    private const float AtEdge = 15; // of a village

    /// <summary>Those who are on this map, the player too.</summary>
    public List<BasePlayerCharacterEntity> FindParty(bool withFallen = false)
    {
        var members = new List<BasePlayerCharacterEntity>();
        if (GameInstance.ServerPartyHandlers?.TryGetParty(PartyId, out var party) != true)
            return members;
        foreach (var id in party!.GetMemberIds())
        {
            if (GameInstance.ServerUserHandlers?.TryGetPlayerCharacterById(id, out var character) == true
                && character is BasePlayerCharacterEntity member
                && (withFallen || !member.IsDead()))
                members.Add(member);
        }
        return members;
    }

    /// <summary>For quests. Whoever stands in a village has no part in what is done before it, or his first fights would be over before he has come to them.</summary>
    public bool HasPartIn(BasePlayerCharacterEntity deed, float distance) =>
        deed.IsBeside(this, distance) && (!IsInSafeArea || deed.IsInSafeArea || deed.IsBeside(this, AtEdge));

    /// <summary>0 is anywhere on the map.</summary>
    public bool IsBeside(BasePlayerCharacterEntity member, float distance) =>
        distance <= 0 || Vector3.Distance(EntityTransform.Position, member.EntityTransform.Position) <= distance;
}
