/*
 * Divides the reward of a kill among the players in receivedDamageRecords. For each record
 * GivingRewardToKillers works out the share of the damage, lets the guild take its part of the
 * experience, then the party, and pays the player whatever the party hasn't dealt with. The
 * guild's rate is therefore passed on to both later steps. On the way it chooses the looters and
 * the item drop rate by the greatest share. Skinning, DNA and points are separate rewards with
 * conditions of their own.
 */
namespace Torvane;

/// <summary>Everybody who hurt it gets their share, and shares it with guild and party.</summary>
public abstract partial class BaseMonsterCharacterEntity
{
    protected virtual void GivingRewardToKillers(BasePlayerCharacterEntity? lastPlayer, Reward reward, out float itemDropRate)
    {
        // Stays 1 if no player is found among the records.
        itemDropRate = 1;
        if (receivedDamageRecords.Count == 0)
            return;
        var killers = new HashSet<BasePlayerCharacterEntity>();
        var highestRate = 0f;
        foreach (var (attacker, record) in receivedDamageRecords)
        {
            if (PlayerOf(attacker) is not { } player)
                continue;
            var isLastAttacker = player == lastPlayer;
            // The set counts a kill once for each player, even if he has a second record through a
            // creature or was already counted as a party member of the last attacker.
            if (killers.Add(player))
                CountKill(player, isLastAttacker, killers);
            // 250 damage to a monster with 1000 hit points gives 0.25. A monster that healed
            // meanwhile can have taken more than MaxHp, so the share ends at 1.
            var rewardRate = MathF.Min(1, record.totalReceivedDamage / (float)Math.Max(1, MaxHp));
            var makeMostDamage = rewardRate > highestRate;
            if (makeMostDamage)
            {
                highestRate = rewardRate;
                // A greater share pushes out the looters found so far, with their party. This has
                // to precede GivingRewardToParty, which adds this player's members. With equal
                // shares the first one met keeps the loot.
                _looters.Clear();
                _looters.Add(player.Id);
                itemDropRate = 1 + player.CachedData.Stats.itemDropRate;
            }
            GivingRewardToGuild(player, reward, rewardRate, out var shareGuildExpRate);
            GivingRewardToParty(
                player,
                isLastAttacker,
                reward,
                rewardRate,
                shareGuildExpRate,
                makeMostDamage,
                out var givenRewardExp,
                out var givenRewardGold,
                out var givenRewardCurrencies
            );
            // The party's flags keep the player from being paid a second time. What the guild took
            // is missing from his experience here, but gold and currencies aren't lessened by it.
            if (IsImmediate(CurrentGameInstance.monsterExpRewardingMode) && !givenRewardExp)
                GiveExp(player, reward.exp, rewardRate * (1 - shareGuildExpRate), RewardGivenType.KillMonster, Level);
            if (IsImmediate(CurrentGameInstance.monsterGoldRewardingMode) && !givenRewardGold)
                player.RewardGold(reward.gold, rewardRate, RewardGivenType.KillMonster, Level, Level);
            if (IsImmediate(CurrentGameInstance.monsterCurrencyRewardingMode) && !givenRewardCurrencies)
                player.RewardCurrencies(reward.currencies, rewardRate, RewardGivenType.KillMonster, Level, Level);
        }
        GivePoints(lastPlayer, GameInstance.HuntingPointCurrency);
    }

    private void CountKill(BasePlayerCharacterEntity player, bool isLastAttacker, HashSet<BasePlayerCharacterEntity> killers)
    {
        player.OnKillMonster(this);
        // Only the last attacker's party has the kill counted without having done damage.
        if (!isLastAttacker)
            return;
        // Nobody finds work done that he was nowhere near. Who has fallen there has fought for it.
        foreach (var member in player.FindParty(withFallen: true))
        {
            if (player.IsBeside(member, CurrentGameInstance.partyShareExpDistance) && killers.Add(member))
                member.OnKillMonster(this);
        }
    }

    protected virtual void GivingRewardToGuild(
        BasePlayerCharacterEntity playerCharacterEntity,
        Reward reward,
        float rewardRate,
        out float shareGuildExpRate
    )
    {
        shareGuildExpRate = 0;
        if (!IsImmediate(CurrentGameInstance.monsterExpRewardingMode)
            || GameInstance.ServerGuildHandlers is not { } guilds
            || !guilds.TryGetGuild(playerCharacterEntity.GuildId, out var guild))
            return;
        // A percentage of 25 becomes 0.25. With 101 experience and half of the damage, the guild
        // gets 12.625, rounded up to 13.
        shareGuildExpRate = guild.ShareExpPercentage(playerCharacterEntity.Id) * 0.01f;
        if (shareGuildExpRate > 0)
            guilds.IncreaseGuildExp(playerCharacterEntity, Numbers.CeilToInt(shareGuildExpRate * reward.exp * rewardRate));
    }

    protected virtual void GivingRewardToParty(
        BasePlayerCharacterEntity playerCharacterEntity,
        bool isLastAttacker,
        Reward reward,
        float rewardRate,
        float shareGuildExpRate,
        bool makeMostDamage,
        out bool givenRewardExp,
        out bool givenRewardGold,
        out bool givenRewardCurrencies
    )
    {
        givenRewardExp = givenRewardGold = givenRewardCurrencies = false;
        if (GameInstance.ServerPartyHandlers?.TryGetParty(playerCharacterEntity.PartyId, out var party) != true)
            return;
        var members = playerCharacterEntity.FindParty();
        if (party!.shareExp && reward.exp > 0 && IsImmediate(CurrentGameInstance.monsterExpRewardingMode))
        {
            var sharing = members.FindAll(member => ShouldShareExp(playerCharacterEntity, member));
            // The experience is split evenly, with 0.3 on top for each further member. For the
            // whole damage and no guild share, two get 0.65 each and three about 0.53 each, 1.6 in
            // all.
            var rate = (1 - shareGuildExpRate) / sharing.Count * rewardRate * (1 + (sharing.Count - 1) * 0.3f);
            foreach (var member in sharing)
            {
                // Whoever has a pet shares with it, too.
                var hasPet = FindPet(member) is not null;
                var type = member == playerCharacterEntity && !hasPet ? RewardGivenType.KillMonster : RewardGivenType.PartyShare;
                // With a pet, the killer's level stands in for the monster's as the giver's level.
                GiveExp(member, reward.exp, rate, type, hasPet ? playerCharacterEntity.Level : Level);
            }
        }
        if (party.shareItem)
            ShareItems(playerCharacterEntity, members, reward, rewardRate, makeMostDamage);
        // These follow the party's settings, not what was really paid. If the party doesn't share,
        // the caller pays the player alone.
        givenRewardExp = party.shareExp;
        givenRewardGold = givenRewardCurrencies = party.shareItem;
    }

    private void ShareItems(
        BasePlayerCharacterEntity player,
        List<BasePlayerCharacterEntity> members,
        Reward reward,
        float rewardRate,
        bool makeMostDamage
    )
    {
        // Worked out apart from the loop, which has to run even with nothing to pay, because it
        // also hands out the loot rights.
        var hasGold = !reward.NoGold && IsImmediate(CurrentGameInstance.monsterGoldRewardingMode);
        var hasCurrencies = !reward.NoCurrencies && IsImmediate(CurrentGameInstance.monsterCurrencyRewardingMode);
        var sharing = members.FindAll(member => ShouldShareItem(player, member));
        foreach (var member in sharing)
        {
            // Also what a beast without gold leaves.
            if (makeMostDamage)
                _looters.Add(member.Id);
            var type = member == player ? RewardGivenType.KillMonster : RewardGivenType.PartyShare;
            // Split evenly and without the bonus that experience has: a rate of 0.6 among three
            // gives 0.2 each.
            var rate = rewardRate / sharing.Count;
            if (hasGold)
                member.RewardGold(reward.gold, rate, type, Level, Level);
            if (hasCurrencies)
                member.RewardCurrencies(reward.currencies, rate, type, Level, Level);
        }
    }

    protected bool ShouldShareExp(BasePlayerCharacterEntity attacker, BasePlayerCharacterEntity member) =>
        attacker.IsBeside(member, CurrentGameInstance.partyShareExpDistance);

    protected bool ShouldShareItem(BasePlayerCharacterEntity attacker, BasePlayerCharacterEntity member) =>
        attacker.IsBeside(member, CurrentGameInstance.partyShareItemDistance);

    protected virtual void GivingSkinningReward(BasePlayerCharacterEntity player)
    {
        var data = CharacterDatabase;
        // The knife comes last because asking for it wears it. Without rewards or the needed
        // ability it isn't touched.
        if (data.SkinningRewards is not { Length: > 0 } rewards
            || !HasAbility(player, data.SkinningRequire, data.SkinningRequireLevel)
            || !player.TryReduceDurabilityByWeaponType("Knife", data.Tier, CurrentGameplayRule.GetToolDurabilityLoss()))
            return;
        foreach (var item in rewards)
        {
            // Each point of the ability is worth 25 in 1000, so a value of 4 doubles about one
            // item in ten. Above tier 2 nothing is doubled.
            var isDoubled =
                data.Tier <= 2
                && player.SpecialAbilityDict.TryGetValue(SpecialAbility.BasicButcher, out var butcher)
                && SharedRandom.Range(0, 1000) < butcher.Value * 25;
            // The first item that doesn't fit ends the skinning, and those after it aren't tried.
            // Below tier 1 it ends after the first item, without points.
            if (!TryGive(player, item, isDoubled ? 2 : 1) || data.Tier < 1)
                return;
            GivePoints(player, GameInstance.GatheringPointCurrency);
        }
    }

    protected virtual void GivingDnaReward(BasePlayerCharacterEntity player)
    {
        const string Container = "dna_container";
        const int Chance = 100;
        var data = CharacterDatabase;
        if (!data.DnaReward.Exists() || !HasAbility(player, data.DnaRequire, data.DnaRequireLevel))
            return;
        var index = player.NonEquipItems.ToList().FindIndex(entry => entry.NotEmptySlot() && entry.GetItem()?.Id == Container);
        // 100 in 2000 is one chance in twenty. Chance and room are checked before the container is
        // taken, so a failed try doesn't use one up.
        if (index < 0 || SharedRandom.Range(0, 2000) >= Chance || player.IncreasingItemsWillOverwhelming(data.DnaReward.DataId, 1))
            return;
        if (!player.DecreaseItemsByIndex(index, 1, true))
            return;
        player.FillEmptySlots();
        TryGive(player, data.DnaReward, 1);
        player.IncreaseCurrency(GameInstance.GatheringPointCurrency, Numbers.CeilToInt(player.LearningRate * data.Tier));
    }

    private static bool TryGive(BasePlayerCharacterEntity player, BaseItem item, int amount)
    {
        // Room is checked before anything changes, so false means that the player got nothing and
        // no message.
        if (player.IncreasingItemsWillOverwhelming(item.DataId, amount))
            return false;
        player.IncreaseItems(CharacterItem.Create(item, 1, amount));
        GameInstance.ServerGameMessageHandlers?.NotifyRewardItem(player.ConnectionId, RewardGivenType.KillMonster, item.DataId, amount);
        player.OnItemFound(item.DataId, amount);
        return true;
    }

    private void GivePoints(BasePlayerCharacterEntity? player, Currency? currency)
    {
        var tier = CharacterDatabase.Tier;
        // A learning rate below 1 counts as 1 here, and the product is rounded up: 1.25 at tier 3
        // gives 4, and 0.5 gives 3.
        if (player is not null && tier > 0)
            player.RewardCurrency(
                currency, Numbers.CeilToInt(MathF.Max(player.LearningRate, 1) * tier), 1, RewardGivenType.KillMonster, Level, player.Level);
    }

    // A pet learns from what its player does.
    private void GiveExp(BasePlayerCharacterEntity player, int exp, float rate, RewardGivenType type, int giverLevel)
    {
        // The pet is rewarded with the same amount and rate, and nothing is taken off the player's
        // for it.
        FindPet(player)?.RewardExp(exp, rate, type, giverLevel, Level);
        player.RewardExp(exp, rate, type, giverLevel, Level);
    }

    private static BaseMonsterCharacterEntity? FindPet(BasePlayerCharacterEntity player)
    {
        foreach (var summon in player.Summons)
        {
            if (summon.type == SummonType.PetItem && summon.CacheEntity is { } pet && pet.Exists())
                return pet;
        }
        return null;
    }

    /// <summary>
    /// With None as the requirement the answer is no, so a monster for which no ability is set
    /// gives neither skin nor DNA.
    /// </summary>
    private static bool HasAbility(BasePlayerCharacterEntity player, SpecialAbility ability, int level) =>
        ability != SpecialAbility.None && player.SpecialAbilityDict.TryGetValue(ability, out var data) && data.Value >= level;

    private static bool IsImmediate(RewardingMode mode) => mode == RewardingMode.Immediately;
}
