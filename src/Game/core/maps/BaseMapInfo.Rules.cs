namespace Torvane;

public abstract partial class BaseMapInfo
{
    public virtual void GetRespawnPoint(
        IPlayerCharacterData playerCharacterData, out WarpPortalType portalType, out string mapName, out Vector3 position, out bool overrideRotation,
        out Vector3 rotation)
    {
        (portalType, overrideRotation, rotation) = (WarpPortalType.Default, false, default);
        (mapName, position) = (playerCharacterData.RespawnMapName, playerCharacterData.RespawnPosition);
    }

    public bool IsAlly(DamageableEntity? entity, EntityInfo targetEntityInfo) => entity switch
    {
        BasePlayerCharacterEntity player => player.Id == targetEntityInfo.Id || IsPlayerAlly(player, targetEntityInfo),
        BaseMonsterCharacterEntity monster => monster.Id == targetEntityInfo.Id || IsMonsterAlly(monster, targetEntityInfo),
        _ => false,
    };

    public bool IsEnemy(DamageableEntity? entity, EntityInfo targetEntityInfo) => entity switch
    {
        BasePlayerCharacterEntity player => player.Id != targetEntityInfo.Id && IsPlayerEnemy(player, targetEntityInfo),
        BaseMonsterCharacterEntity monster => monster.Id != targetEntityInfo.Id && IsMonsterEnemy(monster, targetEntityInfo),
        _ => false,
    };

    protected abstract bool IsPlayerAlly(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity);

    protected abstract bool IsMonsterAlly(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity);

    protected abstract bool IsPlayerEnemy(BasePlayerCharacterEntity playerCharacter, EntityInfo targetEntity);

    protected abstract bool IsMonsterEnemy(BaseMonsterCharacterEntity monsterCharacter, EntityInfo targetEntity);
}
