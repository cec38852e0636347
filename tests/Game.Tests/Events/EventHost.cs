namespace Events;

/// <summary>A map server in small: whoever leaves its map is noted, and gone.</summary>
public sealed class EventHost : LanRpgNetworkManager
{
    public List<(string Name, string Map, int Hp)> Left { get; } = [];

    /// <summary>Whether other maps can be entered now.</summary>
    public bool AreOthersReady { get; set; } = true;

    public override bool HoldsEvents => true;

    public override void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation)
    {
        if (string.IsNullOrEmpty(mapName) || mapName == CurrentMapInfo?.Id)
        {
            base.WarpCharacter(playerCharacterEntity, mapName, position, overrideRotation, rotation);
            return;
        }
        if (!AreOthersReady)
            return;
        Left.Add((playerCharacterEntity.CharacterName, mapName, playerCharacterEntity.CurrentHp));
        ServerUserHandlers!.RemovePlayerCharacter(playerCharacterEntity.ConnectionId);
        playerCharacterEntity.NetworkDestroy();
    }
}
