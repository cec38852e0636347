using Engine.Space;

namespace Torvane;

// How a character that was saved somewhere comes into the world again. Only on a server.
public abstract partial class BaseGameNetworkManager
{
    /// <summary>What the server knows better than the record is completed before others see the character.</summary>
    protected BasePlayerCharacterEntity? PutIntoWorld(
        long connectionId, PlayerCharacterData character, List<CharacterBuff> summonBuffs, Action<BasePlayerCharacterEntity> complete)
    {
        if (character.GetEntityPrefab() is not BasePlayerCharacterEntity template)
        {
            Log.Error($"Cannot find player character with entity Id: {character.EntityId}");
            return null;
        }
        var rotation = Angles.FromEuler(character.CurrentRotation);
        character.CurrentPosition = FindFreePlace(character.CurrentPosition, rotation);
        if (Assets.GetObjectInstance(template.Identity.HashAssetId, character.CurrentPosition, rotation)?.Get<BasePlayerCharacterEntity>() is not { } entity)
            return null;
        // They are called anew. A number that came along may be that of somebody else's creature here.
        foreach (var summon in character.Summons)
            summon.objectId = 0;
        character.CloneTo(entity);
        complete(entity);
        Assets.NetworkSpawn(entity.Identity, 0, connectionId);
        entity.ForceMakeCaches();
        entity.FillEmptySlots();
        if (entity.IsDead())
        {
            entity.CallAllOnDead();
        }
        else
        {
            entity.CallAllOnRespawn();
            if (GameInstance.VehicleEntities.TryGetValue(character.MountDataId, out var vehicle))
                entity.Mount(vehicle);
            RestoreSummons(entity, summonBuffs);
        }
        RegisterPlayerCharacter(connectionId, entity);
        TellGroups(connectionId, entity);
        entity.LoadHome().Forget();
        entity.TellGuildHelp().Forget();
        return entity;
    }

    /// <summary>To another place of this map.</summary>
    protected void SetDown(BasePlayerCharacterEntity player, Vector3 position, bool overrideRotation, Vector3 rotation)
    {
        if (overrideRotation)
            player.CurrentRotation = rotation;
        var facing = Angles.FromEuler(player.CurrentRotation);
        player.Teleport(FindFreePlace(position, facing, player), facing, false);
    }

    /// <summary>
    /// Where somebody stands already, the next one stands beside them, shoulder to shoulder: in front he would hide from the
    /// other whom that one speaks to, and behind him he would stand before the camera.
    /// </summary>
    public Vector3 FindFreePlace(Vector3 saved, Quaternion facing, BasePlayerCharacterEntity? mover = null)
    {
        const float Apart = 1.2f;
        const float Shoulders = 1.6f;
        const int Tries = 24;
        const int InRow = 5;

        var wanted = StandingPlace.Find(saved);
        var people = ServerUserHandlers!.GetPlayerCharacters().OfType<BasePlayerCharacterEntity>()
            .Where(player => player != mover).Select(player => player.EntityTransform.Position).ToArray();
        var place = wanted;
        for (var i = 1; i <= Tries && people.Any(other => MapPlane.Along(other - place).Length() < Apart); i++)
        {
            // One to the right, one to the left, two to the right... then the next row ahead.
            var (row, seat) = Math.DivRem(i, InRow);
            var aside = (seat + 1) / 2 * (seat % 2 == 0 ? -1 : 1);
            var beside = wanted + Vector3.Transform(new Vector3(aside, 0, row) * Shoulders, facing);
            // From where he can't stand he would be put back among the others.
            if (Navigation.NearestPoint(beside, Apart / 2, out var ground) && StandingPlace.IsFree(ground))
                place = ground;
        }
        return place;
    }

    private static void RestoreSummons(BasePlayerCharacterEntity entity, List<CharacterBuff> summonBuffs)
    {
        for (var i = 0; i < entity.Summons.Count; i++)
        {
            var summon = entity.Summons[i];
            summon.Summon(entity, summon.level, summon.summonRemainsDuration, summon.exp, summon.currentHp, summon.currentMp);
            for (var j = 0; j < summonBuffs.Count; j++)
            {
                if (!summonBuffs[j].id.StartsWith($"{i}_", StringComparison.Ordinal))
                    continue;
                summon.CacheEntity?.Buffs.Add(summonBuffs[j]);
                summonBuffs.RemoveAt(j--);
            }
            entity.Summons[i] = summon;
        }
    }

    private void TellGroups(long connectionId, BasePlayerCharacterEntity entity)
    {
        if (ServerGuildHandlers!.TryGetGuild(entity.GuildId, out var guild))
            ServerGameMessageHandlers!.SendSetFullGuildData(connectionId, guild);
        if (ServerPartyHandlers!.TryGetParty(entity.PartyId, out var party))
            ServerGameMessageHandlers!.SendSetFullPartyData(connectionId, party);
    }
}
