using Engine.Pictures;

namespace Torvane;

/// <summary>Whoever waits shifts from one foot to the other, never twice in the same order.</summary>
public partial class ShuffleAnimation : Component
{
    public AnimationClip[] idleClips = [];
    public bool stickToGround;

    private ClipPlayer? animator;
    private Transform? rootBone;
    private AnimationClip? currentClip;
    private float cachedRootBoneHeight;
    private double clipEnd;

    protected override void OnStarted()
    {
        animator = Get<ClipPlayer>();
        rootBone = GameObject.GetInChildren<ModelView>() is { Bones: [var first, ..] } ? first : null;
        cachedRootBoneHeight = rootBone?.LocalPosition.Y ?? 0;
        currentClip = idleClips is [var clip, ..] ? clip : null;
    }

    protected override void OnFrame()
    {
        if (currentClip is not { } clip || animator is null || Time.Now < clipEnd)
            return;
        animator.Play(clip);
        clipEnd = Time.Now + clip.length;
        // The last one is kept for special moments.
        currentClip = idleClips[SharedRandom.Range(0, Math.Max(1, idleClips.Length - 1))];
    }

    // Idle motions neither lift nor sink.
    protected override void OnLateFrame()
    {
        if (stickToGround && rootBone is not null)
            rootBone.LocalPosition = rootBone.LocalPosition with { Y = cachedRootBoneHeight };
    }
}
