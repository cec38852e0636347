using Engine.Net;

namespace Play;

public class DailyRewardTests : PlayTest
{
    private readonly MovedTime time = new(new DateTimeOffset(2027, 3, 1, 0, 5, 0, TimeSpan.Zero) - DateTimeOffset.UtcNow);

    public DailyRewardTests()
    {
        Time.Provider = time;
        PlayAlone(NewCharacter("Guardian", "Ada"));
        Hero.NonEquipItems = [];
        Step(5);
    }

    [Fact]
    public void EachDayOfAMonthGivesOnce()
    {
        for (var day = 1; day <= 31; day++)
        {
            Assert.Equal(day - 1, List().Count(entry => entry.isClaimed));
            var reward = GameInstance.Items[List()[day - 1].rewardItemIds[0]];
            var had = Hero.CountNonEquipItems(reward.DataId);
            Assert.Equal(ResponseCode.Success, Claim());
            Assert.Equal(ResponseCode.Error, Claim());
            Assert.Equal(had + 1, Hero.CountNonEquipItems(reward.DataId));
            time.Offset += TimeSpan.FromDays(1);
        }
        Assert.DoesNotContain(List(), entry => entry.isClaimed);
        time.Offset -= TimeSpan.FromDays(1);
        Assert.Equal(ResponseCode.Error, Claim());
    }

    [Fact]
    public void AnOlderRecordOfTheCharacterDoesntBringARewardBack()
    {
        var before = Hero.CloneTo(new PlayerCharacterData());
        var answers = new List<ResponseCode>();
        for (var i = 0; i < 5; i++)
            GameInstance.ClientDailyRewardHandlers!.RequestDailyRewardClaim(new() { claimAll = true, day = i }, (_, code, _) => answers.Add(code));
        StepUntil(() => answers.Count == 5, "nobody answers");
        Assert.Single(answers, ResponseCode.Success);

        Manager.StopHost();
        Step(5);
        PlayAlone(before!);
        Step(5);
        Assert.Equal(ResponseCode.Error, Claim());
    }

    [Fact]
    public void ThePassAddsTheSecondRewardAlsoOfDaysThatHavePassed()
    {
        Assert.Equal(ResponseCode.Success, Claim());
        Assert.Equal(ResponseCode.Error, BuyPass());
        Hero.UserCash = 130;
        Assert.Equal(ResponseCode.Success, BuyPass());
        Assert.Equal(ResponseCode.Error, BuyPass());
        Assert.Equal((70, 2), (Hero.UserCash, Hero.NonEquipItems.Sum(entry => entry.amount)));
        time.Offset += TimeSpan.FromDays(1);
        Assert.Equal(ResponseCode.Success, Claim());
        Assert.Equal(4, Hero.NonEquipItems.Sum(entry => entry.amount));
    }

    private static ResponseCode Claim() =>
        Ask<ClaimDailyRewardResp>(callback => GameInstance.ClientDailyRewardHandlers!.RequestDailyRewardClaim(default, callback)).Code;

    private static ResponseCode BuyPass() => Ask<ClaimDailyRewardResp>(callback => GameInstance.ClientDailyRewardHandlers!.RequestBuyPass(callback)).Code;

    private static List<DailyRewardData> List() =>
        Ask<ResponseDailyRewardListMessage>(callback => GameInstance.ClientDailyRewardHandlers!.RequestDailyRewardList(callback)).Answer.dailyRewards;

    private static (ResponseCode Code, T Answer) Ask<T>(Action<ResponseCallback<T>> send)
    {
        (ResponseCode, T)? answer = null;
        send((_, code, response) => answer = (code, response));
        StepUntil(() => answer is not null, "nobody answers");
        return answer!.Value;
    }
}
