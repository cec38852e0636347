/*
 * Plays daily rewards and home building through a real cluster. The character is first given in
 * the database what building costs, since Change writes there and only Enter brings it into a map.
 * Each request is then awaited by its visible effect on the hero.
 */
using Engine.Net;

namespace Online;

public sealed class OnlineHomeTests : OnlineTest
{
    [Fact]
    public void TheDaysGiveAndAHouseIsBuiltOnline()
    {
        Register();
        Change(character =>
        {
            (character.Level, character.Gold) = (5, 500);
            foreach (var item in (string[])["oak_wood", "flint"])
                character.IncreaseItems(CharacterItem.Create(GameInstance.Items[BaseGameData.MakeDataId(item)], 1, 5));
            foreach (var currency in GameInstance.Currencies.Values.Where(currency => currency.Id.StartsWith("Home", StringComparison.Ordinal)))
                character.IncreaseCurrency(currency, 100);
        });
        Enter();
        Assert.Equal(ResponseCode.Success, Claim());
        // The same day's reward is refused the second time.
        Assert.Equal(ResponseCode.Error, Claim());

        Hero.CallServerToActivateHomeSystem(false);
        StepUntil(() => Hero.GetSkillLevel("hs_house") == 1, "no house");
        // The kitchen is asked for only once the house has reached level 1.
        Hero.CallServerUpgradeHomeSkill(BaseGameData.MakeDataId("hs_kitchen"), false);
        StepUntil(() => Hero.BuildRoomId == BaseGameData.MakeDataId("hs_kitchen"), "nobody builds a kitchen");
        Assert.Empty(Cluster.Complaints);
    }

    /// <summary>
    /// Uses Ask, so that a refusal comes back as a code instead of failing the test.
    /// </summary>
    private static ResponseCode Claim() =>
        Ask<ClaimDailyRewardResp>(callback => GameInstance.ClientDailyRewardHandlers!.RequestDailyRewardClaim(default, callback)).Code;
}
