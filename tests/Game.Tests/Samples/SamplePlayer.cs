namespace Samples;

/// <summary>Plays one kind of game and counts what comes of it.</summary>
public abstract class SamplePlayer : IDisposable
{
    protected SamplePlayer() => ClientGenericActions.onNotifyRewardExp += CountKill;

    /// <summary>After five minutes.</summary>
    public abstract bool HasDoneAll { get; }

    protected int Kills { get; private set; }

    protected static BasePlayerCharacterEntity Hero => GameInstance.PlayingCharacterEntity!;

    /// <summary>Before each frame.</summary>
    public abstract void Update();

    public override string ToString() => $"{Kills} kills, level {Hero.Level}, {Hero.CurrentHp} hp at {Hero.EntityTransform.Position}";

    public virtual void Dispose() => ClientGenericActions.onNotifyRewardExp -= CountKill;

    private void CountKill(RewardGivenType type, int exp) => Kills += type == RewardGivenType.KillMonster ? 1 : 0;
}
