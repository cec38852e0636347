/*
 * These tests drive SavingRounds against a real service on SQLite. A round gathers characters
 * through the callback given to the constructor and sends them to the store; Begin asks for one
 * with everybody, while Exchange makes a change, saves it in one frame with a request to the bank
 * and undoes it if that is refused. The bank starts empty, which is how most refusals here are
 * brought about.
 */
namespace Database;

public class SavingTests : ServiceTest
{
    [Fact]
    public void WhatWasRefusedIsntSavedWithTheNextRound()
    {
        Start("SQLite");
        var (central, map) = (Join(), Join("meadow#1"));
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        Take(map, ada);
        var gain = 0;
        List<(int Gain, bool IsWhole)> saved = [];
        var rounds = new SavingRounds(map, isWhole =>
        {
            // The gain is noted at the moment of gathering, which shows what a round would have
            // saved.
            saved.Add((gain, isWhole));
            return [new() { CharacterData = ada }];
        });
        Finish(Withdraw());
        // The undoing here stands behind the await, not in the third callback. The second entry
        // has a gain of 0, so the next round gathers only after the caller has gone on and taken
        // the 7 back.
        Await(() => saved.Count == 2 && !rounds.IsUnderWay, frame: 0.05);
        // Not with everybody: a player can ask for what is refused as often as he likes.
        Assert.Equal([(7, false), (0, false)], saved);

        async Task Withdraw()
        {
            await rounds.Exchange(
                () =>
                {
                    gain = 7;
                    return true;
                },
                () => map.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = -7 }),
                () => { });
            gain = 0;
        }
    }

    [Fact]
    public void HoweverManyExchangesWaitEverybodyIsSavedInTime()
    {
        Start("SQLite");
        var (central, map) = (Join(), Join("meadow#1"));
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        Take(map, ada);
        List<bool> wholes = [];
        var rounds = new SavingRounds(map, isWhole =>
        {
            wholes.Add(isWhole);
            return [new() { CharacterData = ada }];
        });
        // ToArray makes all three calls now; without it they would come only when WhenAll goes
        // through them, after Begin.
        var exchanges = Enumerable.Range(0, 3)
            .Select(_ => rounds.Exchange(() => true, () => map.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = 1 }), () => { })).ToArray();
        rounds.Begin();
        Finish(Task.WhenAll(exchanges));
        // The first exchange has its round at once. The one with everybody comes next, before the
        // two exchanges that still wait.
        Assert.Equal([false, true, false, false], wholes);
    }

    [Fact]
    public void ARoundThatFailsHoldsUpNobody()
    {
        Start("SQLite");
        var (central, map) = (Join(), Join("meadow#1"));
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        Take(map, ada);
        var isBroken = false;
        var rounds = new SavingRounds(map, _ => isBroken ? throw new InvalidOperationException() : [new() { CharacterData = ada }]);
        Finish(Deposit());
        isBroken = true;
        var gold = ada.Gold;
        var alone = Deposit();
        // The task ends with an exception, so it is only awaited here and looked at afterwards.
        Await(() => alone.IsCompleted, frame: 0.05);
        // The piece that was taken is back, 99 before and after, and the bank still has only the 1
        // of the first deposit.
        Assert.Equal((true, gold, 1), (alone.IsFaulted, ada.Gold, Finish(map.GetGoldAsync(new() { UserId = ada.UserId })).Response.Gold));
        // This round fails while gathering, and the one after it must still be able to begin.
        rounds.Begin();
        Step();
        isBroken = false;
        ada.Gold = 7;
        rounds.Begin();
        Await(() => !rounds.IsUnderWay, frame: 0.05);
        Assert.Equal(7, Read(central, ada).Gold);

        Task<(bool, GoldResp?)> Deposit() => rounds.Exchange(
            () => ada.Gold-- > 0, () => map.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = 1 }), () => ada.Gold++);
    }

    [Fact]
    public void OnlyALostCharacterEndsAMapServer()
    {
        Start("SQLite");
        var (central, map) = (Join(), Join("meadow#1"));
        var ada = MakeCharacter(central, MakeUser(central, "ada"), "Ada");
        Take(map, ada);
        var rounds = new SavingRounds(map, _ => [new() { CharacterData = ada }]);

        // Something else in the same frame can't be, so the next round brings it.
        ada.Gold = 5;
        rounds.Begin();
        // She has no cash, so this is refused and takes the save of the same frame with it.
        var stray = map.ChangeCashAsync(new() { UserId = ada.UserId, ChangeAmount = -1 });
        Await(() => !rounds.IsUnderWay, frame: 0.05);
        Assert.Equal((true, false, 100), (Finish(stray).IsError, rounds.IsOver, Read(central, ada).Gold));
        rounds.Begin();
        Await(() => !rounds.IsUnderWay, frame: 0.05);
        Assert.Equal(5, Read(central, ada).Gold);

        // The bank has nothing to give.
        var exchange = rounds.Exchange(() => Give(7), () => map.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = -7 }), () => Give(-7));
        // Give(7) makes 12 of her 5 gold, the bank refuses, and Give(-7) brings it back to 5.
        Assert.Equal((false, null), Finish(exchange));
        Assert.Equal((5, 5, false), (ada.Gold, Read(central, ada).Gold, rounds.IsOver));
        Assert.Equal((true, 3),
            Answer(Finish(rounds.Exchange(() => Give(-3), () => map.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = 3 }), () => Give(3)))));

        // Nothing was ever kept of all these, so nothing will be.
        var hopeless = new SavingRounds(map, _ => [new() { CharacterData = ada }]);
        for (var i = 0; i < 5; i++)
        {
            // It is asked before each of the five rounds, so four refusals in a row aren't enough
            // and the fifth is.
            Assert.False(hopeless.IsOver);
            hopeless.Begin();
            map.ChangeCashAsync(new() { UserId = ada.UserId, ChangeAmount = -1 });
            Await(() => !hopeless.IsUnderWay, frame: 0.05);
        }
        Assert.True(hopeless.IsOver);

        // A later process of the same server now holds her. One refused round is enough this time,
        // because she can't come back to the first one.
        Take(Join("meadow#2"), ada);
        rounds.Begin();
        Await(() => !rounds.IsUnderWay, frame: 0.05);
        Assert.True(rounds.IsOver);
        Assert.False(Finish(rounds.Exchange(() => Give(-1), () => map.ChangeGoldAsync(new() { UserId = ada.UserId, ChangeAmount = 1 }), () => Give(1))).IsKept);

        bool Give(int gold)
        {
            ada.Gold += gold;
            return true;
        }

        // Only the gold is taken out, so that the result can be compared as plain values.
        static (bool, int?) Answer((bool IsKept, GoldResp? Answer) result) => (result.IsKept, result.Answer?.Gold);
    }
}
