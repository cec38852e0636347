/*
 * Shows a character as a sequence of sprites on an Image. PlayMoveAnimation picks a clip by death,
 * running action and movement, Play makes it current, and OnFrame steps through its frames on
 * unscaled time. playingAction and transitionToMoveAnim hold movement clips back during an action
 * and shortly after it.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>A character of pictures, which looks in up to eight directions.</summary>
public partial class CharacterModel2D : BaseCharacterModel
{
    private const float FirstFrameDelay = 0.025f;
    private const float TransitionDuration = 0.25f;

    /// <summary>Shows the pictures: on a canvas in the world.</summary>
    public Image? spriteRenderer;
    public CharacterAnimation2D? idleAnimation2D;
    public CharacterAnimation2D? moveAnimation2D;
    public CharacterAnimation2D? sprintAnimation2D;
    public CharacterAnimation2D? walkAnimation2D;
    public CharacterAnimation2D? deadAnimation2D;

    private AnimationClip2D? playingAnim;
    private int currentFrame;
    private bool playing;
    private bool playingAction;
    private float transitionToMoveAnim;
    private float secsPerFrame;
    private double nextFrameTime;

    public DirectionType2D DirectionType2D => GameplayUtils.GetDirectionTypeByVector2(Direction2D);

    protected override void OnCreated()
    {
        // A missing animation becomes the move animation itself; a partial one borrows the main
        // directions it lacks.
        sprintAnimation2D = CompleteFromMove(sprintAnimation2D);
        walkAnimation2D = CompleteFromMove(walkAnimation2D);
        base.OnCreated();
    }

    public void Play(CharacterAnimation2D? animation, DirectionType2D directionType) => Play(animation?.GetClipByDirection(directionType));

    public void Play(AnimationClip2D? clip)
    {
        // Repeating the current clip must not restart it, or frequent calls would keep it at its
        // start; null keeps the former picture.
        if (clip is null || clip == playingAnim)
            return;
        playingAnim = clip;
        if (spriteRenderer.Exists())
            spriteRenderer.Transform.LocalScale = new Vector3(clip.flipX ? -1 : 1, clip.flipY ? -1 : 1, 1);
        playing = true;
        // OnFrame advances before it draws, so -1 makes frame 0 the first one shown.
        currentFrame = -1;
        secsPerFrame = 1 / clip.framesPerSec;
        nextFrameTime = Time.UnscaledNow + FirstFrameDelay;
    }

    public void Stop() => playing = false;

    public void Resume() => playing = true;

    public override void PlayMoveAnimation()
    {
        // Death comes first, because the checks for an action or a transition would return before
        // its clip is played.
        if (IsDead)
        {
            Play(deadAnimation2D, DirectionType2D);
            transitionToMoveAnim = 0;
            playingAction = false;
            return;
        }
        if (playingAction)
            return;
        if (transitionToMoveAnim > 0)
        {
            transitionToMoveAnim -= Time.Delta;
            return;
        }
        var isMoving = MovementState.HasDirectionMovement();
        Play(
            !isMoving ? idleAnimation2D
                : ExtraMovementState == ExtraMovementState.IsWalking ? walkAnimation2D
                : ExtraMovementState == ExtraMovementState.IsSprinting ? sprintAnimation2D
                : moveAnimation2D,
            DirectionType2D);
    }

    protected override void OnFrame()
    {
        if (!CacheEntity.Exists())
            UpdateSample();
        if (!spriteRenderer.Exists() || playingAnim is not { frames.Length: > 0 } clip)
            return;
        if (!playing)
        {
            // While stopped the due time moves along by the frame's delta, so that it doesn't
            // simply fall behind until Resume.
            nextFrameTime += Time.Delta;
            return;
        }
        if (Time.UnscaledNow < nextFrameTime)
            return;
        // With three frames the index goes 0, 1, 2 and then back to 0 if looping; otherwise it
        // stays at 2 and playing ends, which leaves the last picture standing.
        if (currentFrame + 1 < clip.frames.Length)
            currentFrame++;
        else if (clip.loop || (sampleAlwaysLoop && !CacheEntity.Exists()))
            currentFrame = 0;
        else
            playing = false;
        spriteRenderer.Sprite = clip.frames[currentFrame];
        // Counted from now, not from the due time, so a late frame delays the rest and none is
        // skipped.
        nextFrameTime = Time.UnscaledNow + secsPerFrame;
    }

    private CharacterAnimation2D? CompleteFromMove(CharacterAnimation2D? animation)
    {
        if (animation is null || moveAnimation2D is null)
            return animation ?? moveAnimation2D;
        // Fills the given object in place, so whoever else holds it sees the added clips too.
        animation.Complete(moveAnimation2D);
        return animation;
    }
}
