namespace Torvane;

// Whoever goes through the land together. On the server.
public abstract partial class BasePlayerCharacterEntity
{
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

    /// <summary>0 is anywhere on the map.</summary>
    public bool IsBeside(BasePlayerCharacterEntity member, float distance) =>
        distance <= 0 || Vector3.Distance(EntityTransform.Position, member.EntityTransform.Position) <= distance;
}
