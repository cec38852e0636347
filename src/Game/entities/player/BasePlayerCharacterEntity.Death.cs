/*
 * Follows a death from the last blow to the loot. ReceivedDamage remembers the blow that counts;
 * Killed stores where it came from, picks the kind of death, takes the penalties, drops items,
 * hands on to the base class and may start a timed respawn. The two methods share _isStruck and
 * _lastBlow, which must be set before base.ReceivedDamage runs, because a death is put down to the
 * blow only while that call lasts.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>What a death costs a player, and what it earns the one who caused it. On the server.</summary>
public abstract partial class BasePlayerCharacterEntity
{
    /// <summary>
    /// Tells Remove which list the index of an item belongs to. For weapons the index counts sets,
    /// not items, so the hand is needed as well.
    /// </summary>
    public enum ItemDropSource
    {
        EquipWeapons = 0,
        EquipItems = 1,
        NonEquipItems = 2,
    }

    /// <summary>An item that a death may take, and where it is.</summary>
    public readonly record struct ItemDropData(ItemDropSource Source, int Index, bool IsLeftHand, CharacterItem Item);

    /// <summary>The kind of beast or foe who struck the last blow that was no scratch; 0 for a player.</summary>
    public static readonly int KilledBy = GenericUtils.GenerateHashId("LastKilledBy");

    /// <summary>The skill or effect behind that blow; 0 for a common one.</summary>
    public static readonly int KilledWith = GenericUtils.GenerateHashId("LastKilledWith");

    /// <summary>What that blow took; 0 if it was none.</summary>
    public static readonly int LastBlow = GenericUtils.GenerateHashId("LastBlow");

    // A scratch may end what a heavy blow has decided.
    private const double TimeOfAnEnd = 10;
    /// <summary>
    /// After a blow of 90, one of 40 takes its place, but one of 20 does so only when more than ten
    /// seconds have passed.
    /// </summary>
    private const float Scratch = 1 / 3f;

    /// <summary>
    /// Lets Killed tell a death by the blow being handled from one that comes otherwise, to which
    /// an old blow must not be credited.
    /// </summary>
    private bool _isStruck;
    private (int By, int Means, int Amount, double At) _lastBlow;

    public override void ReceivedDamage(
        HitBoxPosition position,
        Vector3 fromPosition,
        EntityInfo instigator,
        Dictionary<DamageElement, MinMaxFloat>? damageAmounts,
        CombatAmountType combatAmountType,
        int totalDamage,
        CharacterItem? weapon,
        BaseSkill? skill,
        int skillLevel,
        CharacterBuff? buff,
        bool isDamageOverTime = false
    )
    {
        _isStruck = totalDamage > 0;
        // A buff is named before the skill if both are given, and 0 stands for neither.
        if (totalDamage >= _lastBlow.Amount * Scratch || Time.Now - _lastBlow.At > TimeOfAnEnd)
            _lastBlow = (FindKind(instigator), buff?.dataId ?? skill?.DataId ?? 0, totalDamage, Time.Now);
        base.ReceivedDamage(
            position, fromPosition, instigator, damageAmounts, combatAmountType, totalDamage, weapon, skill, skillLevel, buff, isDamageOverTime);
        _isStruck = false; // nobody dies of it any more
    }

    public override void Killed(EntityInfo lastAttacker)
    {
        // Also serves RespawnAfter as the mark of this death, so it has to be set before that
        // starts.
        LastDeadTime = Time.UnixSeconds;
        // Who falls, drowns or bleeds to death has no killer.
        lastAttacker.TryGetEntity(out BaseCharacterEntity? attacker);
        // Whoever kills himself counts as having no killer, so he causes no PK and gains no right
        // to the loot as one.
        if (attacker == this)
            (attacker, lastAttacker) = (null, EntityInfo.Empty);
        PrivateInts.SetValue(KilledBy, _isStruck ? _lastBlow.By : FindKind(lastAttacker));
        PrivateInts.SetValue(KilledWith, _isStruck ? _lastBlow.Means : 0);
        PrivateInts.SetValue(LastBlow, _isStruck ? _lastBlow.Amount : 0);
        // The next life starts without a blow, so that its first one is remembered however small
        // it is.
        _lastBlow = default;
        var killer = attacker as BasePlayerCharacterEntity;
        if (CurrentMapInfo is BattleRoyaleMapInfo)
            KilledInBattleRoyale(lastAttacker);
        else if (CurrentMapInfo is CastleWarsMapInfo)
            KilledInCastleWars(lastAttacker);
        else if (killer is not null && !Dueling.IsAgainst(killer))
            AnnounceKill(killer);
        // PK needs both a player as the killer and a map with PK rules. A duel replaces it below,
        // which spares the kill count and the loss of items.
        var type = killer is not null && CurrentMapInfo is { EnablePkRules: true } ? DeadPunishmentType.PK : DeadPunishmentType.Unspecified;
        if (Dueling.DuelingStarted)
        {
            type = DeadPunishmentType.Duel;
            Dueling.GetUpAgain().Forget();
            Dueling.EndDueling(this);
        }
        CurrentGameplayRule.GetPlayerDeadPunishment(
            type, this, attacker, out var decreaseExp, out var decreaseGold, out var decreaseItems, out var attackerPkPoint);
        // The killer can't be null here, because the type is PK only if there is one.
        if (type == DeadPunishmentType.PK)
            CountPlayerKill(killer!, attackerPkPoint);
        // Neither loss goes below zero: 30 less 50 leaves 0.
        Exp = Math.Max(0, Exp - decreaseExp);
        Gold = Math.Max(0, Gold - decreaseGold);
        KilledDropItems(lastAttacker, type, decreaseItems);
        base.Killed(lastAttacker);
        if (CurrentMapInfo is { AutoRespawnWhenDead: true } map)
            RespawnAfter(map.AutoRespawnDelay).Forget();
    }

    /// <summary>
    /// Gives 0 too if the attacker is no longer there or has no database entry.
    /// </summary>
    private static int FindKind(EntityInfo attacker) =>
        attacker.TryGetEntity(out BaseMonsterCharacterEntity? beast) ? beast.CharacterDatabase?.DataId ?? 0 : 0;

    private async Task RespawnAfter(float seconds)
    {
        // Kept from before the wait, to be compared with the time of the latest death afterwards.
        var death = LastDeadTime;
        await Wait.Milliseconds((int)(seconds * 1000));
        // He may have got up by himself and died again.
        if (this.Exists() && this.IsDead() && LastDeadTime == death)
            GameInstance.ServerCharacterHandlers?.Respawn(0, this);
    }

    /// <summary>
    /// Collects first and removes later, since removing at once would shift the places that are
    /// still to be looked at.
    /// </summary>
    protected virtual void KilledDropItems(EntityInfo lastAttacker, DeadPunishmentType deadPunishmentType, int decreaseItems)
    {
        if (deadPunishmentType == DeadPunishmentType.Duel || CurrentMapInfo is not { } map)
            return;
        var dropped = new List<ItemDropData>();
        if (Drops(map.PlayerDeadDropsEquipWeapons))
        {
            for (var i = 0; i < selectableWeaponSets.Count; i++)
            {
                AddIfDroppable(new ItemDropData(ItemDropSource.EquipWeapons, i, false, selectableWeaponSets[i].rightHand));
                AddIfDroppable(new ItemDropData(ItemDropSource.EquipWeapons, i, true, selectableWeaponSets[i].leftHand));
            }
        }
        for (var i = equipItems.Count - 1; i >= 0 && Drops(map.PlayerDeadDropsEquipItems); i--)
            AddIfDroppable(new ItemDropData(ItemDropSource.EquipItems, i, false, equipItems[i]));
        for (var i = nonEquipItems.Count - 1; i >= 0 && Drops(map.PlayerDeadDropsNonEquipItems); i--)
            AddIfDroppable(new ItemDropData(ItemDropSource.NonEquipItems, i, false, nonEquipItems[i]));
        if (dropped.Count == 0)
            return;
        // From the end, so that the places of the others stay right.
        foreach (var data in dropped.OrderByDescending(data => data.Index))
            Remove(data);
        this.FillEmptySlots();
        dropped.Shuffle();
        // If a summoned creature struck, its summoner gets the right to the loot. The dead player
        // has it too, and has it alone if there is no killer.
        var killerId = lastAttacker.SummonerObjectId != 0 ? lastAttacker.SummonerId : lastAttacker.Id;
        string[] looters = string.IsNullOrEmpty(killerId) ? [Id] : [killerId, Id];
        // If no corpse container comes of it, the items are dropped one by one below instead of
        // being lost.
        if (CurrentGameInstance.playerDeadDropItemMode == DeadDropItemMode.CorpseLooting
            && ItemsContainerEntity.DropItems(
                CurrentGameInstance.playerCorpsePrefab, this, RewardGivenType.PlayerDead, dropped.Select(data => data.Item), looters,
                CurrentGameInstance.playerCorpseAppearDuration) is not null)
            return;
        foreach (var data in dropped)
            ItemDropEntity.Drop(this, RewardGivenType.PlayerDead, data.Item, looters);

        bool Drops(PlayerItemDropMode mode) =>
            mode == PlayerItemDropMode.AlwaysDrop || mode == PlayerItemDropMode.PkPunishmentDrop && deadPunishmentType == DeadPunishmentType.PK;

        void AddIfDroppable(ItemDropData data)
        {
            // Empty slots, items that may not be dropped and those that the map excludes stay with
            // the player.
            if (data.Item.NotEmptySlot() && data.Item.GetItem() is { restrictDropping: false } item && !map.ExcludeItemFromDropping(item))
                dropped.Add(data);
        }
    }

    private void Remove(ItemDropData data)
    {
        switch (data.Source)
        {
            case ItemDropSource.NonEquipItems:
                nonEquipItems.RemoveAt(data.Index);
                break;
            case ItemDropSource.EquipItems:
                equipItems.RemoveAt(data.Index);
                break;
            default:
                // Works on a copy and assigns it back, so that the list itself sees the change.
                // The set stays in place with an empty hand, so no other index shifts, and both
                // hands of one set can be emptied in turn.
                var weapons = selectableWeaponSets[data.Index].Clone();
                if (data.IsLeftHand)
                    weapons.leftHand = new CharacterItem();
                else
                    weapons.rightHand = new CharacterItem();
                selectableWeaponSets[data.Index] = weapons;
                break;
        }
    }

    private void AnnounceKill(BasePlayerCharacterEntity killer)
    {
        var message = MakeKillMessage(killer);
        GameInstance.ServerChatHandlers?.SystemDirectMessage(ConnectionId, message);
        GameInstance.ServerChatHandlers?.SystemDirectMessage(killer.ConnectionId, message);
    }

    private ChatMessage MakeKillMessage(BasePlayerCharacterEntity killer) => new()
    {
        channel = ChatChannel.System,
        message = $"<color=#FF5050>{TextFormat.Format(ServerSentences.Kills, Markup.Neutralize(killer.CharacterName), Markup.Neutralize(CharacterName))}</color>",
        sendByServer = true,
    };

    /// <summary>
    /// The points are added before the records are compared: with 10 points, a record of 12 and a
    /// gain of 5, both become 15. The victim loses his points and his streak but keeps his records.
    /// </summary>
    private void CountPlayerKill(BasePlayerCharacterEntity killer, int attackerPkPoint)
    {
        killer.PkPoint += attackerPkPoint;
        killer.ConsecutivePkKills++;
        killer.HighestPkPoint = Math.Max(killer.HighestPkPoint, killer.PkPoint);
        killer.HighestConsecutivePkKills = Math.Max(killer.HighestConsecutivePkKills, killer.ConsecutivePkKills);
        PkPoint = ConsecutivePkKills = 0;
    }
}
