namespace Brevant;

/// <summary>The rules of a small game within the game. It overrides what it needs and says when it goes on.</summary>
public abstract partial class BaseMiniGame
{
    public void NextState() => MiniGameController.Instance?.NextState();

    public void ChangeState(MiniGameState state) => MiniGameController.Instance?.ChangeState(state);

    public virtual void StartProcess() => NextState();

    public virtual void LoadAssetsEnter() { }

    public virtual void InitializeEnter() { }

    public virtual void IdleEnter() { }

    public virtual void IdleProcess() => NextState();

    public virtual void PlayEnter() { }

    public virtual void PlayProcess() { }

    public virtual void PlayLeave() { }

    public virtual void CompletedEnter() { }

    public virtual void CompletedProcess() { }

    public virtual void CompletedLeave() { }

    public virtual void FailedEnter() { }

    public virtual void FailedProcess() { }

    public virtual void FailedLeave() { }

    public virtual void EndEnter() { }

    public virtual void EndProcess() { }
}
