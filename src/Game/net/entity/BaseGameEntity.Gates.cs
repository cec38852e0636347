/*
 * Answers whether the entity may move, sprint, walk, crouch, crawl, jump or turn now. Each
 * question takes the same path: the _Implementation method gives the first answer, the matching
 * event passes it by reference to its listeners, and what they leave is returned. Nothing is kept,
 * so the answer is worked out anew at each call.
 */
namespace Torvane;

// What it may do now. Movement components and controllers ask; whoever listens may change the answer.
public abstract partial class BaseGameEntity
{
    public event CanMoveDelegate? onCanMoveValidated;
    public event CanSprintDelegate? onCanSprintValidated;
    public event CanWalkDelegate? onCanWalkValidated;
    public event CanCrouchDelegate? onCanCrouchValidated;
    public event CanCrawlDelegate? onCanCrawlValidated;
    public event CanJumpDelegate? onCanJumpValidated;
    public event CanTurnDelegate? onCanTurnValidated;

    /// <summary>
    /// False until a subclass overrides it; otherwise only a listener can allow it.
    /// </summary>
    protected virtual bool CanMove_Implementation() => false;

    protected virtual bool CanSprint_Implementation() => false;

    protected virtual bool CanWalk_Implementation() => false;

    protected virtual bool CanCrouch_Implementation() => false;

    protected virtual bool CanCrawl_Implementation() => false;

    protected virtual bool CanJump_Implementation() => false;

    protected virtual bool CanTurn_Implementation() => false;

    public bool CanMove()
    {
        var answer = CanMove_Implementation();
        // Listeners run in the order in which they subscribed and share one variable: if the first
        // sets false and the second true, the result is true.
        onCanMoveValidated?.Invoke(ref answer);
        return answer;
    }

    public bool CanSprint()
    {
        var answer = CanSprint_Implementation();
        onCanSprintValidated?.Invoke(ref answer);
        return answer;
    }

    public bool CanWalk()
    {
        var answer = CanWalk_Implementation();
        onCanWalkValidated?.Invoke(ref answer);
        return answer;
    }

    public bool CanCrouch()
    {
        var answer = CanCrouch_Implementation();
        onCanCrouchValidated?.Invoke(ref answer);
        return answer;
    }

    public bool CanCrawl()
    {
        var answer = CanCrawl_Implementation();
        onCanCrawlValidated?.Invoke(ref answer);
        return answer;
    }

    public bool CanJump()
    {
        var answer = CanJump_Implementation();
        onCanJumpValidated?.Invoke(ref answer);
        return answer;
    }

    public bool CanTurn()
    {
        var answer = CanTurn_Implementation();
        onCanTurnValidated?.Invoke(ref answer);
        return answer;
    }

    /// <summary>
    /// Uses the final answers, so a listener that forbids moving or turning forbids this too.
    /// </summary>
    public virtual bool CanLookAbout() => CanMove() && CanTurn();
}
