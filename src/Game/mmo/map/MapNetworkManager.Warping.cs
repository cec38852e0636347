namespace Torvane.MMO;

public partial class MapNetworkManager
{
    public override void WarpCharacter(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation) =>
        throw new NotImplementedException();

    public override void WarpCharacterToInstance(
        BasePlayerCharacterEntity playerCharacterEntity, string mapName, Vector3 position, bool overrideRotation, Vector3 rotation) =>
        throw new NotImplementedException();
}
