/*
 * Drops experience and, when it is picked up, gives it to the receiver through the gameplay rule;
 * the base class does the spawning, the checks and the removal.
 */
namespace Torvane;

public partial class ExpDropEntity : BaseRewardDropEntity
{
    public static ExpDropEntity? Drop(
        BaseGameEntity dropper, float multiplier, RewardGivenType givenType, int giverLevel, int sourceLevel, int amount, IEnumerable<string> looters) =>
        Drop(
            GameInstance.Singleton.expDropEntityPrefab, dropper, multiplier, givenType, giverLevel, sourceLevel, amount, looters,
            GameInstance.Singleton.itemAppearDuration) as ExpDropEntity;

    protected override bool ProceedPickingUpAtServer_Implementation(BaseCharacterEntity receiver, out UITextKeys message)
    {
        message = UITextKeys.NONE;
        // The rule works out what is really given, and the receiver is told that figure, not
        // Amount. A level gained is announced to all after it.
        var isLevelUp = CurrentGameplayRule.RewardExp(receiver, Amount, Multiplier, GivenType, GiverLevel, SourceLevel, out var rewarded);
        GameInstance.ServerGameMessageHandlers?.NotifyRewardExp(receiver.ConnectionId, GivenType, rewarded);
        if (isLevelUp)
            receiver.CallAllOnLevelUp();
        return true;
    }
}
