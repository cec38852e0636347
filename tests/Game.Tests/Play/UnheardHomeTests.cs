/*
 * Upgrades a home room through a manager whose Exchange carries out the change but returns no
 * answer. The test builds the kitchen once by waiting and once with cash, and checks that a
 * missing answer neither raises nor charges twice.
 */
namespace Play;

/// <summary>All is kept, but no answer of the database arrives.</summary>
public sealed class UnheardHomeTests : PlayTest
{
    private readonly MovedTime time = new(TimeSpan.Zero);

    protected override LanRpgNetworkManager MakeManager(GameObject network) => network.Add<UnheardHost>();

    [Fact]
    public void ARoomIsPaidForOnceAndRaisedOnce()
    {
        // Set before the game begins, so that the building time is measured by a clock the test
        // can move.
        Time.Provider = time;
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Step(5);
        (Hero.Level, Hero.Gold, Hero.UserCash) = (5, 1000, 5);
        Hero.Skills = [CharacterSkill.Create(GameInstance.HouseData!, 2)];
        foreach (var currency in GameInstance.Currencies.Values.Where(currency => currency.Id.StartsWith("Home", StringComparison.Ordinal)))
            Hero.IncreaseCurrency(currency, 500);
        var kitchen = BaseGameData.MakeDataId("hs_kitchen");
        Hero.CallServerUpgradeHomeSkill(kitchen, false);
        Step(5);
        Assert.Equal(kitchen, Hero.BuildRoomId);

        time.Offset += TimeSpan.FromMinutes(5);
        // The second round reports the same room again, and the level must still be 1.
        for (var i = 0; i < 2; i++)
        {
            Hero.CallServerBuildRoomCompleted();
            Step(5);
            Assert.Equal((0, 1), (Hero.BuildRoomId, Hero.GetSkillLevel("hs_kitchen")));
        }
        // The price for going on from level 1, so it is read with the level he has now.
        var price = ((HomeSkill)GameInstance.Skills[kitchen]).GetBuildCash(1);
        Hero.CallServerUpgradeHomeSkill(kitchen, true);
        Step(5);
        Assert.Equal((2, 5 - price), (Hero.GetSkillLevel("hs_kitchen"), Hero.UserCash));
    }

    private sealed class UnheardHost : LanRpgNetworkManager
    {
        /// <summary>
        /// A take that returns false stops all; a missing one counts as agreed. Otherwise gain is
        /// applied and the exchange counts as kept, but the answer is null. Neither ask nor
        /// giveBack is called.
        /// </summary>
        public override Task<(bool IsKept, T? Answer)> Exchange<T>(
            IPlayerCharacterData character, Func<bool>? take, Func<Task<DatabaseApiResult<T>>> ask, Action? giveBack = null,
            Action<IPlayerCharacterData>? gain = null)
        {
            if (take?.Invoke() == false)
                return Task.FromResult<(bool, T?)>((false, null));
            gain?.Invoke(character);
            return Task.FromResult<(bool, T?)>((true, null));
        }
    }
}
