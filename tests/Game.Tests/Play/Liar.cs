/*
 * Sends the host requests that an honest client wouldn't send, with values at and beyond the edges
 * of what makes sense. Tell covers dealing, duels and stalls, AskForGold covers banks, the cash
 * shop, parties and guilds, and ClaimQuests covers quests and the talk with NPCs. The three share
 * only the list of numbers and can be called apart. None of them checks anything or looks at an
 * answer, so the caller has to compare gold, things and groups before and after.
 */
namespace Play;

/// <summary>A changed client: every request between players, at the wrong time and with every kind of wrong value.</summary>
internal static class Liar
{
    /// <summary>
    /// Both ends of the range, the values around zero, and a few amounts that look ordinary or
    /// large.
    /// </summary>
    private static readonly int[] numbers = [int.MinValue, -1, 0, 1, 7, 1_000_000, int.MaxValue];

    public static void Tell(BasePlayerCharacterEntity hero, BasePlayerCharacterEntity other)
    {
        var stall = hero.Get<PlayerCharacterVendingComponent>()!;
        // An empty id, an unknown one, a far too long one, one of the other player's things, and
        // last the hero's own, so ids[^1] is his own as long as he carries anything.
        string[] ids =
            ["", "nobody's", new('x', 5000), other.NonEquipItems.FirstOrDefault()?.id ?? "-", .. hero.NonEquipItems.Select(item => item.id).Distinct()];
        // The other player, nobody, himself, an id at the upper end, and up to 20 entities of
        // whatever kind the scene holds.
        foreach (var id in (uint[])[other.ObjectId, 0, hero.ObjectId, uint.MaxValue,
            .. Scenes.FindAll<BaseGameEntity>().Take(20).Select(entity => entity.ObjectId)])
        {
            hero.Dealing.CallServerSendDealingRequest(id);
            hero.Dueling.CallServerSendDuelingRequest(id);
            stall.CallServerSubscribe(id);
        }
        // Accepts although nothing here has asked the hero; he only sent requests himself.
        hero.Dealing.CallServerAcceptDealingRequest();
        hero.Dueling.CallServerAcceptDuelingRequest();
        foreach (var number in numbers)
        {
            hero.Dealing.CallServerSetDealingGold(number);
            stall.CallServerBuyItem(number);
            // Each number goes with each id: with three different things of his own that makes 7 *
            // 7 = 49 pairs.
            foreach (var id in ids)
            {
                hero.Dealing.CallServerSetDealingItem(id, number);
                // Offers the same thing twice in one stall. Amount and price have opposite signs:
                // 7 pieces cost -7, and -1 piece costs 1. Unless arithmetic is checked, negating
                // int.MinValue gives int.MinValue again.
                stall.CallServerStartVending(
                    id, [new StartVendingItem { id = id, amount = number, price = -number }, new StartVendingItem { id = id, amount = number, price = -1 }]);
            }
        }
        // Confirms once before the lock and once after it, so both orders are tried.
        hero.Dealing.CallServerConfirmDealing();
        hero.Dealing.CallServerLockDealing();
        hero.Dealing.CallServerConfirmDealing();
        // A hundred entries of one piece each, all naming the same thing.
        stall.CallServerStartVending("", [.. Enumerable.Repeat(new StartVendingItem { id = ids[^1], amount = 1, price = 1 }, 100)]);
        stall.CallServerUnsubscribe();
        hero.Pk.TogglePkMode();
        // For another, as if he were one's own
        other.Dealing.CallServerAcceptDealingRequest();
        other.Dealing.CallServerSetDealingGold(1);
        other.Dealing.CallServerConfirmDealing();
        other.Get<PlayerCharacterVendingComponent>()!.CallServerStopVending();
    }

    /// <summary>Whatever might move gold, or make him somebody in a group that he was never asked into.</summary>
    public static void AskForGold(BasePlayerCharacterEntity hero, BasePlayerCharacterEntity other)
    {
        var (parties, guilds, bank) = (GameInstance.ClientPartyHandlers!, GameInstance.ClientGuildHandlers!, GameInstance.ClientBankHandlers!);
        // Leaves out 1 and 7, which a rightful request could carry; int.MinValue, -1, 0, 1,000,000
        // and int.MaxValue remain.
        foreach (var number in numbers.Where(number => number is < 1 or > 1000))
        {
            bank.RequestDepositUserGold(new() { gold = number }, null);
            bank.RequestWithdrawUserGold(new() { gold = number }, null);
            bank.RequestDepositGuildGold(new() { gold = number }, null);
            bank.RequestWithdrawGuildGold(new() { gold = number }, null);
            foreach (var id in GameInstance.CashShopItems.Keys)
                GameInstance.ClientCashShopHandlers!.RequestCashShopBuy(
                    new() { dataId = id, currencyType = CashShopItemCurrencyType.GOLD, amount = number }, null);
        }
        // Guesses at group numbers, each with the other player named as the one who invited.
        foreach (var id in (int[])[-1, 0, 1, 2, int.MaxValue])
        {
            parties.RequestAcceptPartyInvitation(new() { partyId = id, inviterId = other.Id }, null);
            guilds.RequestAcceptGuildInvitation(new() { guildId = id, inviterId = other.Id }, null);
        }
        // Asks for the lead and for the other's removal, whatever rank the hero has or whether he
        // is in a group at all.
        parties.RequestChangePartyLeader(new() { memberId = hero.Id }, null);
        parties.RequestKickMemberFromParty(new() { memberId = other.Id }, null);
        guilds.RequestChangeGuildLeader(new() { memberId = hero.Id }, null);
        guilds.RequestKickMemberFromGuild(new() { memberId = other.Id }, null);
        guilds.RequestCreateGuild(new() { guildName = new('x', 5000) }, null);
    }

    /// <summary>Takes on, claims and gives up every quest there is, in every order, for himself and for another.</summary>
    public static void ClaimQuests(BasePlayerCharacterEntity hero, BasePlayerCharacterEntity other)
    {
        // Adds two ids to those in the table of quests, so that 0 and -1 are asked for as well.
        foreach (var id in GameInstance.Quests.Keys.Append(0).Append(-1))
        {
            foreach (var player in (BasePlayerCharacterEntity[])[hero, other])
            {
                // Claims before taking the quest on, then takes it and claims with rewards 0 to 3
                // and 255. After giving it up he takes it again and claims once more, which would
                // show a reward paid twice.
                player.CallServerCompleteQuest(id, 0);
                player.CallServerAddQuest(id);
                player.CallServerChangeQuestTracking(id, true);
                for (var reward = 0; reward <= 3; reward++)
                    player.CallServerCompleteQuest(id, (byte)reward);
                player.CallServerCompleteQuest(id, byte.MaxValue);
                player.CallServerAbandonQuest(id);
                player.CallServerAddQuest(id);
                player.CallServerCompleteQuest(id, 1);
            }
        }
        // Answers 0 to 3 are sent without opening a dialog here first.
        for (var answer = 0; answer < 4; answer++)
        {
            hero.NpcAction.CallServerSelectNpcDialogMenu((byte)answer);
            hero.NpcAction.CallServerSelectQuestRewardItem((byte)answer);
        }
    }
}
