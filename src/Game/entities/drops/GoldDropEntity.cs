/*
 * Drops gold and, when it is picked up, gives it to the receiver through the gameplay rule; the
 * base class does the spawning, the checks and the removal.
 */
namespace Torvane;

public partial class GoldDropEntity : BaseRewardDropEntity
{
    public static GoldDropEntity? Drop(
        BaseGameEntity dropper, float multiplier, RewardGivenType givenType, int giverLevel, int sourceLevel, int amount, IEnumerable<string> looters) =>
        Drop(
            GameInstance.Singleton.goldDropEntityPrefab, dropper, multiplier, givenType, giverLevel, sourceLevel, amount, looters,
            GameInstance.Singleton.itemAppearDuration) as GoldDropEntity;

    protected override bool ProceedPickingUpAtServer_Implementation(BaseCharacterEntity receiver, out UITextKeys message)
    {
        message = UITextKeys.NONE;
        // The message carries the sum that the rule reports as rewarded, which may differ from
        // Amount.
        CurrentGameplayRule.RewardGold(receiver, Amount, Multiplier, GivenType, GiverLevel, SourceLevel, out var rewarded);
        GameInstance.ServerGameMessageHandlers?.NotifyRewardGold(receiver.ConnectionId, GivenType, rewarded);
        return true;
    }
}
