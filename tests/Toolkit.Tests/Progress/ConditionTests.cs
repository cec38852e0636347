/// <summary>
/// Checks the rules that measure progress: comparing a number with a target, reading such a
/// comparison from text, and turning experience into levels. Goal feeds its settable Number into
/// the inherited Checking, which returns the progress and leaves the verdict in IsFulFilled. Trade
/// counts the level-ups that its base class reports.
/// </summary>
public class ConditionTests : EngineTest
{
    /// <summary>
    /// Progress is the number over the target, held between 0 and 1: 9 of 10 gives 0.9, 25 of 10
    /// gives 1, -3 of 3 gives 0, and a target of 0 gives 1. It does not decide fulfilment: 5
    /// against 5 has progress 1 and still fails operator 2.
    /// </summary>
    [Theory]
    [InlineData(4, 10, 9, false, 0.9f)]
    [InlineData(4, 10, 10, true, 1)]
    [InlineData(4, 10, 25, true, 1)]
    [InlineData(3, 5, 2, true, 0.4f)]
    [InlineData(5, 5, 5, true, 1)]
    [InlineData(2, 5, 5, false, 1)]
    [InlineData(6, 3, 3, false, 1)]
    [InlineData(1, 3, -3, false, 0)]
    [InlineData(0, 3, 3, false, 1)]
    [InlineData(1, 0, 0, true, 1)]
    [InlineData(1, "3", 3, false, 1)]
    public void NumbersAreCompared(uint operatorType, object target, int number, bool isFulfilled, float progress)
    {
        var goal = new Goal { operatorType = operatorType, value = target, Number = number };
        Assert.Equal(progress, goal.Checking());
        Assert.Equal(isFulfilled, goal.IsFulFilled);
    }

    [Fact]
    public void OnlyTheFirstFulfilmentIsRemembered()
    {
        var told = 0;
        var goal = new Goal { operatorType = 4, value = 2, Number = 2, OnFulFilled = () => told++ };
        goal.Process();
        goal.Number = 1;
        // Still true although 1 is below 2: a changed Number does not take the result back until
        // the next Process.
        Assert.True(goal.TryCheckFulfilled());
        goal.Process();
        Assert.False(goal.TryCheckFulfilled());
        Assert.Equal(1, told);
    }

    /// <summary>
    /// A failed read still hands out what it found: "hp&gt;ten" leaves key and sign with the value
    /// 0, "&gt;=10" only the sign. A space before the sign stays in the key.
    /// </summary>
    [Theory]
    [InlineData("hp>=10", true, "hp", ">=", 10)]
    [InlineData("level=3", true, "level", "=", 3)]
    [InlineData("level !=-3", true, "level ", "!=", -3)]
    [InlineData("level<= 3", true, "level", "<=", 3)]
    [InlineData("hp 10", false, "", "", 0)]
    [InlineData(">=10", false, "", ">=", 0)]
    [InlineData("hp>ten", false, "hp", ">", 0)]
    [InlineData(null, false, "", "", 0)]
    public void ConditionsAreReadFromTexts(string? text, bool succeeds, string key, string sign, int value)
    {
        Assert.Equal(succeeds, OperatorExtension.TryConvertOperationCondition(text, out var foundKey, out var found, out var foundValue));
        Assert.Equal((key, sign, value), (foundKey, found.ToString(), foundValue));
        Assert.Equal(sign.Length > 0, OperatorType.TryParse(sign, out var parsed));
        // A sign that can't be parsed falls back to the operator of type 1.
        Assert.Equal(sign.Length > 0 ? found.type : 1, parsed.type);
    }

    /// <summary>
    /// Each level uses up its entry of the table: 350 pays 100 and 200, which leaves 50 at level 2.
    /// After the last entry the rest is kept, so 5000 - 700 = 4300, and a loss stops at 0.
    /// </summary>
    [Theory]
    [InlineData(0, 350, 2, 50, 2)]
    [InlineData(30, -500, 0, 0, 0)]
    [InlineData(100, 0, 1, 0, 1)]
    [InlineData(0, 5000, 3, 4300, 3)]
    public void ExperienceBringsLevels(long before, long gained, int level, long left, int told)
    {
        var trade = new Trade();
        trade.Init(1, new Progress { xp = before, jobId = "smith" }, new() { [1] = new Craft { expTable = [100, 200, 400] } });
        // Only key 1 has a definition, so changing to 2 is refused.
        Assert.False(trade.ChangeJob(2));
        Assert.True(trade.ChangeJob(1));
        trade.AddXp(gained);
        Assert.Equal((level, left, told, "smith"), (trade.CurrentJobData.level, trade.CurrentJobData.xp, trade.Levels, trade.CurrentJobId));
    }

    private sealed class Craft : BaseJobMasterData;

    private sealed class Progress : BaseJobData;

    private sealed class Trade : BaseJobController<Craft, Progress>
    {
        public int Levels { get; private set; }

        protected override void OnChangedJob() { }

        protected override void OnLevelUp() => Levels++;
    }
}

public sealed class Goal : BaseQuestRequirement
{
    public int Number;

    protected internal override float Checking() => Checking(Number);
}
