namespace Torvane.MMO;

/// <summary>Somebody who was let in, and whose character isn't in the world yet.</summary>
public struct PendingSpawnPlayerCharacter
{
    public long connectionId;
    public string userId;
    public string accessToken;
    public string selectCharacterId;
}
