/*
 * Settles a monster's death in a fixed order. Killed finds the players concerned, Reward pays them
 * and drops the items, and only then are the damage records and looters emptied and the return
 * booked. GivingRewardToKillers fills _looters and sets the drop rate, both of which the later
 * drops rely on. _droppingItems is the work list of a single death: rolled, sifted, partly
 * exchanged, and then put into a corpse, handed to the player or laid on the ground.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>Who profits from its death, what it leaves behind, and how it comes back. On the server.</summary>
public abstract partial class BaseMonsterCharacterEntity
{
    /// <summary>Characters who may take what it drops before everybody else.</summary>
    protected readonly HashSet<string> _looters = [];
    /// <summary>
    /// DropItems empties it before each roll, and OnRandomDropItem fills it.
    /// </summary>
    protected readonly List<CharacterItem> _droppingItems = [];

    public override void Killed(EntityInfo lastAttacker)
    {
        base.Killed(lastAttacker);
        // A summoned creature ends here: no reward, and no return booked by this method.
        if (IsSummoned)
            return;
        var mostDamagePlayer = FindMostDamagePlayer();
        // If the last blow came from no player and no player's creature, whoever did the most
        // damage takes that place. If there is no such player either, nothing is rewarded or
        // dropped.
        var lastPlayer = FindLastAttackerPlayer(lastAttacker) ?? mostDamagePlayer;
        if (lastPlayer is not null)
            Reward(lastPlayer, mostDamagePlayer);
        // Reward reads both collections, so they are emptied after it. Left full, they would carry
        // damage and loot rights over into the next life.
        receivedDamageRecords.Clear();
        _looters.Clear();
        DestroyAndRespawn();
    }

    private void Reward(BasePlayerCharacterEntity lastPlayer, BasePlayerCharacterEntity? mostDamagePlayer)
    {
        var reward = CurrentGameplayRule.MakeMonsterReward(CharacterDatabase, Level);
        if (IsBoss && mostDamagePlayer is not null)
        {
            var news = TextFormat.Format(ServerSentences.BossIsSlain, Markup.Neutralize(mostDamagePlayer.CharacterName), CharacterDatabase.DefaultTitle);
            var text = $"<color=#FF7D50>{news}</color>";
            CurrentGameManager.ServerSendSystemAnnounce(text);
            Log.Info(text);
        }
        GivingSkinningReward(lastPlayer);
        GivingDnaReward(lastPlayer);
        // Must come before DropItems and DropRewards: it chooses the looters and works out the
        // item drop rate.
        GivingRewardToKillers(lastPlayer, reward, out var itemDropRate);
        DropItems(mostDamagePlayer, itemDropRate);
        GiveKi(lastPlayer);
        DropRewards(reward);
    }

    protected virtual BasePlayerCharacterEntity? FindLastAttackerPlayer(EntityInfo lastAttacker) =>
        lastAttacker.TryGetEntity(out BaseCharacterEntity? attacker) ? PlayerOf(attacker) : null;

    protected virtual BasePlayerCharacterEntity? FindMostDamagePlayer()
    {
        BasePlayerCharacterEntity? most = null;
        var mostDamage = 0;
        foreach (var (attacker, record) in receivedDamageRecords)
        {
            if (record.totalReceivedDamage > mostDamage && PlayerOf(attacker) is { } player)
                (most, mostDamage) = (player, record.totalReceivedDamage);
        }
        return most;
    }

    /// <summary>
    /// A creature stands for its summoner. A monster without one, or whose summoner is no player,
    /// gives null.
    /// </summary>
    protected static BasePlayerCharacterEntity? PlayerOf(BaseCharacterEntity? character)
    {
        if (character is BaseMonsterCharacterEntity creature)
            character = creature.Summoner;
        return character.Exists() ? character as BasePlayerCharacterEntity : null;
    }

    private void DropItems(BasePlayerCharacterEntity? mostDamagePlayer, float itemDropRate)
    {
        _droppingItems.Clear();
        // Each VIP level adds a hundredth: a rate of 1.2 becomes 1.25 at level 5.
        if (mostDamagePlayer is not null)
            itemDropRate += mostDamagePlayer.VipLevel * 0.01f;
        CharacterDatabase.RandomItems(OnRandomDropItem, itemDropRate);
        if (TryGet<GreatFoe>(out var great))
            great.HandOver(receivedDamageRecords.Keys.Select(PlayerOf).OfType<BasePlayerCharacterEntity>().Distinct(), _droppingItems);
        if (mostDamagePlayer is not null)
        {
            // Useless ammunition goes first, then finds are exchanged, and only then do helpers
            // get their share, so that they are offered the final list.
            _droppingItems.RemoveAll(item => !IsOfUse(item, mostDamagePlayer));
            for (var i = 0; i < _droppingItems.Count; i++)
                _droppingItems[i] = FindNewInstead(_droppingItems[i], mostDamagePlayer);
            ShareWithHelpers(mostDamagePlayer);
        }
        // If the corpse takes the items, the work is done. In another mode, with an empty list, or
        // if no container came of it, the loop below deals with them one by one.
        if (CurrentGameInstance.monsterDeadDropItemMode == DeadDropItemMode.CorpseLooting
            && _droppingItems.Count > 0
            && ItemsContainerEntity.DropItems(
                CurrentGameInstance.monsterCorpsePrefab, this, RewardGivenType.KillMonster, _droppingItems, _looters,
                CurrentGameInstance.monsterCorpseAppearDuration) is not null)
            return;
        foreach (var item in _droppingItems)
        {
            // What a boss leaves is dropped even for a player with AutoPick, and so is everything
            // if no player did damage or his AutoPick is 0.
            if (IsBoss || mostDamagePlayer is not { AutoPick: > 0 } player)
            {
                Drop(item);
                continue;
            }
            // Skipped equipment isn't dropped on the ground either. AutoPick 1 skips only what has
            // a refine with NormalRefine in its id, a higher value skips all equipment, but a
            // piece that CountWanted still asks for is taken.
            if (IsEquipmentToLeave(item, player.AutoPick) && player.CountWanted(item.dataId) < 1)
                continue;
            // What no longer fits into the bag lies on the ground instead of being lost.
            if (player.IncreasingItemsWillOverwhelming(item.dataId, item.amount))
            {
                Drop(item);
                continue;
            }
            player.IncreaseItems(item);
            GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(player.ConnectionId, RewardGivenType.KillMonster, item.dataId, item.amount);
            player.OnItemFound(item.dataId, item.amount);
        }

        void Drop(CharacterItem item) => ItemDropEntity.Drop(this, RewardGivenType.KillMonster, item, FindLooters(item));
    }

    // Of those who share it, whoever could wear it at once comes first. Else a bow would go to the blade who stands beside it.
    private IEnumerable<string> FindLooters(CharacterItem item)
    {
        // An id for which no character is found counts as not suited. If nobody is suited, all
        // looters keep their right.
        var suited = _looters.Where(id =>
            GameInstance.ServerUserHandlers?.TryGetPlayerCharacterById(id, out var looter) == true && BetterGear.IsBetter(item, looter)).ToList();
        return suited.Count > 0 ? suited : _looters;
    }

    // Two who fight side by side have their quests both, also without a party: whoever is in one has his share when it is picked up.
    private void ShareWithHelpers(BasePlayerCharacterEntity mostDamagePlayer)
    {
        var party = mostDamagePlayer.FindParty();
        foreach (var helper in receivedDamageRecords.Keys.Select(PlayerOf).OfType<BasePlayerCharacterEntity>().Distinct())
        {
            if (helper != mostDamagePlayer && !party.Contains(helper))
                _droppingItems.ForEach(item => helper.TakeWhatIsMissing(item.dataId, item.amount, RewardGivenType.KillMonster));
        }
    }

    // Nobody bends down for arrows if neither he nor his party has a bow.
    private static bool IsOfUse(CharacterItem item, BasePlayerCharacterEntity player) =>
        item.GetItem() is not AmmoItem ammo || Shoots(player, ammo) || player.FindParty().Exists(member => Shoots(member, ammo));

    // What a traveller has left is the better find if one hasn't got it yet.
    private CharacterItem FindNewInstead(CharacterItem found, BasePlayerCharacterEntity player) =>
        found.GetEquipmentItem() is not null
        && player.Owns(found.dataId)
        && CharacterDatabase.ItemDropManager.FindOtherGear(found.GetItem()!, gear => !player.Owns(gear.DataId)) is { } other
            ? CharacterItem.Create(other)
            : found;

    /// <summary>
    /// Looks through the bag and the right hands of all selectable sets, so a bow that isn't drawn
    /// counts, too.
    /// </summary>
    private static bool Shoots(BasePlayerCharacterEntity player, AmmoItem ammo) =>
        player.NonEquipItems.Concat(player.SelectableWeaponSets.Select(set => set.rightHand))
            .Any(owned => owned.GetWeaponItem()?.WeaponType?.RequireAmmoType is { } kind && kind == ammo.AmmoType);

    /// <summary>
    /// One roll makes at most one stack: 150 of an item with a MaxStack of 100 become 100.
    /// </summary>
    protected void OnRandomDropItem(BaseItem item, int amount) =>
        _droppingItems.Add(CharacterItem.Create(item, 1, Math.Min(amount, item.MaxStack)));

    // Whoever has things picked up for them doesn't want common equipment.
    private static bool IsEquipmentToLeave(CharacterItem item, int autoPick) =>
        item.GetEquipmentItem() is not null
        && (autoPick > 1 || item.GetItem()!.ItemRefine is { } refine && refine.Exists() && refine.Id.Contains("NormalRefine", StringComparison.Ordinal));

    private void GiveKi(BasePlayerCharacterEntity player)
    {
        var amount = player.ExtraKi;
        // Whoever gains no experience, by choice or at the highest level, gets one more.
        if (player.IsNoExp || player.IsMaxLevel)
            amount++;
        // Whole-number division: levels 15 to 19 add 1, and level 20 adds 2. Below 15 the formula
        // would give 0 or less, hence the condition.
        if (player.VipLevel >= 15)
            amount += player.VipLevel / 5 - 2;
        if (amount < 1 || GameInstance.KiCurrency is not { } currency)
            return;
        GameInstance.ServerGameMessageHandlers?.NotifyRewardCurrency(player.ConnectionId, RewardGivenType.KillMonster, currency.DataId, amount);
        player.IncreaseCurrency(currency, amount);
    }

    private void DropRewards(Reward reward)
    {
        var instance = CurrentGameInstance;
        // Only for the mode that drops on the ground. GivingRewardToKillers has already paid out
        // what is given immediately, so nothing is given twice.
        if (reward.exp > 0 && instance.monsterExpRewardingMode == RewardingMode.DropOnGround)
            ExpDropEntity.Drop(this, 1, RewardGivenType.KillMonster, Level, Level, reward.exp, _looters);
        if (reward.gold > 0 && instance.monsterGoldRewardingMode == RewardingMode.DropOnGround)
            GoldDropEntity.Drop(this, 1, RewardGivenType.KillMonster, Level, Level, reward.gold, _looters);
        if (instance.monsterCurrencyRewardingMode != RewardingMode.DropOnGround)
            return;
        foreach (var entry in reward.currencies ?? [])
        {
            if (entry.currency.Exists() && entry.amount > 0)
                CurrencyDropEntity.Drop(this, 1, RewardGivenType.KillMonster, Level, Level, entry.currency, entry.amount, _looters);
        }
    }

    public virtual void DestroyAndRespawn()
    {
        if (!IsServer)
            return;
        CurrentHp = 0;
        // A repeated call must not book a second return or a second removal.
        if (_isDestroyed)
            return;
        _isDestroyed = true;
        ComeBack(SpawnArea, SpawnPrefab, SpawnLevel, destroyDelay + destroyRespawnDelay);
        NetworkDestroy(destroyDelay);
    }

    protected override void Return()
    {
        Teleport(SpawnPosition, EntityTransform.Rotation, false);
        EntityTransform.Position = SpawnPosition;
        InitStats();
        base.Return();
        OnRespawn();
    }
}
